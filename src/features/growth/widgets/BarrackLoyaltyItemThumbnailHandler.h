#pragma once

#include "framework/BaseBehaviour.h"
#include "records/ItemType.h"

#include <string>

namespace Engine {
class Label;
}
namespace Gui {
class ItemIcon;
}

namespace Gui::Barrack {

// The tile of an item to use on characters: its picture, its kind of effect, and how much one is worth (the
// part barrack/MaterialTile).
class BarrackLoyaltyItemThumbnailHandler : public Core::BaseBehaviour {
    COMPONENT(BarrackLoyaltyItemThumbnailHandler)
public:
    void SetItemInfo(Core::ItemType kind, int32_t itemId, int32_t count, const std::string& worth,
                     Callback tapped = {});
    void IsSelected(bool isSelected);

private:
    Engine::Ref<ItemIcon> m_item;
    Engine::Ref<Engine::SceneObject> m_loyaltyItem, m_evolutionItem, m_selectMask;
    Engine::Ref<Engine::Label> m_loyaltyEffect;
};

} // namespace Gui::Barrack
