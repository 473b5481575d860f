#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace CoreManager::Quest {
struct QuestDataModel;
}
namespace Engine {
class Button;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Quest {

// The tickets that a quest costs in addition to stamina: how many it needs, and how many the player has (the
// part quest/SortieItem). Tapping them shows their description.
class DailyQuestSortieHandler : public Core::BaseBehaviour {
    COMPONENT(DailyQuestSortieHandler)
public:
    void SetItemData(const CoreManager::Quest::QuestDataModel& quest); // hidden if it needs none

private:
    Engine::Ref<Engine::Image> m_itemIcon;
    Engine::Ref<Engine::Button> m_itemIconButton;
    Engine::Ref<Engine::Label> m_costValue, m_ownedValue;
    AssetSlot<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Quest
