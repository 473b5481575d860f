#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// A material, with the owned and the needed count (the part Material).
class MaterialIcon : public Core::BaseBehaviour {
    COMPONENT(MaterialIcon)
public:
    // Item 0 hides the icon.
    void SetItemInfo(int32_t itemId, int32_t owned, int32_t needed,
                     const AssetSlotBase::UnloadListAction& addUnloadList, Callback tapped);

private:
    Engine::Ref<Engine::Image> m_itemImage;
    Engine::Ref<Engine::Label> m_amount;
    Engine::Ref<Engine::Button> m_tapItem;
    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
};

} // namespace Gui
