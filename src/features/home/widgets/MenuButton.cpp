#include "features/home/widgets/MenuButton.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "framework/ComponentUtils.h"
#include "ui/buttons/ButtonExtentions.h"

namespace Gui {

COMPONENT_TYPE(MenuButton, Core::BaseBehaviour, FIELD("button", m_button),
               OPTIONAL_FIELD("background", m_background),
               OPTIONAL_FIELD("backgroundAsset", m_backgroundAsset), FIELD("face", m_face),
               FIELD("faceAsset", m_faceAsset), OPTIONAL_FIELD("lock", m_lockIcon),
               OPTIONAL_FIELD("badge", m_badge));

using Core::ComponentUtils;

void MenuButton::LoadPictures(const Callback& next) {
    const auto load = [this](AssetSlot<Engine::Picture>& slot, const Engine::Ref<Engine::Image>& image,
                             const std::string& asset, const Callback& then) {
        if (!image) return then();
        slot.TryToShow(AssetBundleNameConst::BundleName_HomeUi, asset, /*addUnloadList=*/{},
                       IntoResizedImage(image), then);
    };
    // The background comes first, then the face, then `next`.
    const auto loadFace = [this, load, next] { load(m_facePicture, m_face, m_faceAsset, next); };
    load(m_backgroundPicture, m_background, m_backgroundAsset, loadFace);
}

void MenuButton::ReleasePictures() {
    m_backgroundPicture.Forget();
    m_facePicture.Forget();
    for (const Engine::Ref<Engine::Image>& image : {m_background, m_face})
        if (image) IntoImage(image)(nullptr); // hides it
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
