#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
}
namespace Gui {
class ItemIcon;
}

namespace Gui::Dungeon {

// Shows the price of entering, and how much of it the player has.
class DungeonEntryInfoHandler : public Core::BaseBehaviour {
    COMPONENT(DungeonEntryInfoHandler)
public:
    void SetItemData(int32_t itemId, int32_t cost); // hidden if itemId is 0

private:
    Engine::Ref<ItemIcon> m_itemIcon;
    Engine::Ref<Engine::Label> m_costValue, m_ownedValue;
};

} // namespace Gui::Dungeon
