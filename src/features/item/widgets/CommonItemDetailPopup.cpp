#include "features/item/widgets/CommonItemDetailPopup.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"

namespace Gui {

COMPONENT_TYPE(CommonItemDetailPopup, Core::BaseBehaviour, FIELD("whole", baseObj),
               FIELD("picture", m_iconImage), OPTIONAL_FIELD("shade", m_backMaskButton),
               FIELD("close", m_closeButton), FIELD("name", m_itemNameText),
               FIELD("description", m_descriptionText));

void CommonItemDetailPopup::Open(const Engine::Ptr<Engine::Picture>& icon, const std::string& itemName,
                                 const std::string& description, Callback onClose) {
    m_icon.Forget(); // otherwise a picture that is still loading would replace this one
    IntoImage(m_iconImage)(icon);
    Open(itemName, description, std::move(onClose));
}

void CommonItemDetailPopup::Open(const CommonItemModel& model, Callback onClose) {
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(model.ItemType, model.MasterId);
    m_icon.ShowFrom(bundle, asset, /*addUnloadList=*/{}, IntoImage(m_iconImage));
    Open(model.Name(), model.Description(), std::move(onClose));
}

void CommonItemDetailPopup::Open(const std::string& itemName, const std::string& description,
                                 Callback onClose) {
    m_itemNameText->SetText(itemName);
    m_descriptionText->SetText(description);
    m_onClose = std::move(onClose);
    baseObj->SetActive(true);
    InitializeButtonEvents();
    OpenPopupWindow(Host());
}

void CommonItemDetailPopup::InitializeButtonEvents() {
    for (const auto& button : {m_closeButton, m_backMaskButton}) {
        if (button) Listen(button, Core::SeType::None, [this] { Close(); }); // the window plays its own sound
    }
}

void CommonItemDetailPopup::Close() {
    ClosePopupWindow(Host(), [this] {
        if (m_onClose) m_onClose();
        baseObj->SetActive(false);
    });
}

} // namespace Gui
