#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

namespace CoreManager::Quest {
struct QuestDataModel;
}
namespace Engine {
class Button;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Quest {

// The tickets that a quest takes besides stamina: how many, and how many there are (the part
// quest/SortieItem). A touch tells what they are.
class DailyQuestSortieHandler : public Core::BaseBehaviour {
    COMPONENT(DailyQuestSortieHandler)
public:
    void SetItemData(const CoreManager::Quest::QuestDataModel& quest); // hidden where none are wanted

private:
    Engine::Ref<Engine::Image> m_itemIcon;
    Engine::Ref<Engine::Button> m_itemIconButton;
    Engine::Ref<Engine::Label> m_costValue, m_ownedValue;
    AssetPlace<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Quest
