#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// Describes an item, with its picture (the part ItemDetail).
class CommonItemDetailPopup : public Core::BaseBehaviour {
    COMPONENT(CommonItemDetailPopup)
public:
    void Open(const Engine::Ptr<Engine::Picture>& icon, const std::string& itemName,
              const std::string& description, Callback onClose = {});
    void Open(const CommonItemModel& model, Callback onClose = {});

private:
    void Open(const std::string& itemName, const std::string& description, Callback onClose);
    void InitializeButtonEvents();
    void Close();

    Engine::Ref<Engine::SceneObject> baseObj; // the window and its background
    Engine::Ref<Engine::Image> m_iconImage;
    Engine::Ref<Engine::Button> m_backMaskButton, m_closeButton;
    Engine::Ref<Engine::Label> m_itemNameText, m_descriptionText;
    Callback m_onClose;
    AssetSlot<Engine::Picture> m_icon{*this};
};

} // namespace Gui
