#include "features/home/widgets/MenuButton.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "framework/ComponentUtils.h"
#include "framework/IAssetBundles.h"
#include "ui/buttons/ButtonExtentions.h"

namespace Gui {

COMPONENT_TYPE(MenuButton, Core::BaseBehaviour, FIELD("button", m_button),
               OPTIONAL_FIELD("background", m_background),
               OPTIONAL_FIELD("backgroundAsset", m_backgroundAsset), FIELD("face", m_face),
               FIELD("faceAsset", m_faceAsset), OPTIONAL_FIELD("lock", m_lockIcon),
               OPTIONAL_FIELD("badge", m_badge));

using Core::ComponentUtils;

void MenuButton::LoadPictures(const Callback& next) {
    LoadImage(m_background, m_backgroundAsset, [this, next] { LoadImage(m_face, m_faceAsset, next); });
}

void MenuButton::LoadImage(const Engine::Ref<Engine::Image>& image, const std::string& asset,
                           const Callback& next) {
    if (!image) return next();
    Core::IAssetBundles::Current().GetAsset(
        AssetBundleNameConst::BundleName_HomeUi, asset, Engine::Picture::Kind,
        [image, next](const Engine::Ptr<Engine::Object>& loaded) {
            const auto sprite = std::dynamic_pointer_cast<Engine::Picture>(loaded.Shared());
            image->SetSprite(sprite);
            image->SetEnabled(sprite != nullptr);
            if (sprite) image->SetNativeSize();
            next();
        },
        next);
}

void MenuButton::ReleasePictures() {
    for (const Engine::Ref<Engine::Image>& image : {m_background, m_face}) {
        if (!image) continue;
        image->SetSprite(nullptr);
        image->SetEnabled(false);
    }
}

void MenuButton::SetOpen(bool isOpen) {
    ButtonExtentions::SetInteractableQuick(*m_button, isOpen);
    ComponentUtils::SetActiveSceneObject(m_lockIcon, !isOpen);
}

void MenuButton::ShowBadge(bool isShown) {
    ComponentUtils::SetActiveSceneObject(m_badge, isShown);
}

void MenuButton::SetActive(bool isActive) {
    Host().SetActive(isActive);
}

} // namespace Gui
