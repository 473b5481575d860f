#pragma once

#include "battle/records/BossBattleRecords.h"
#include "engine/stage/SceneObject.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
class PvpRankSelector;
class UITabButtonController;
} // namespace Gui

namespace Gui::Quest {

// A character, and how many players took it along.
class QuestBossTrendItemHandler : public Core::BaseBehaviour {
    COMPONENT(QuestBossTrendItemHandler)
public:
    void SetItemData(const CoreManager::BossBattle::BossBattleSummaryCharacterModel& model, int32_t rank);
    void SetEmptyData() { Host().SetActive(false); }

private:
    Engine::Ref<PvpRankSelector> m_rank;
    Engine::Ref<Engine::Label> m_positionText, m_nameText, m_useRateText;
    Engine::Ref<CommonCharacterIconHandler> m_icon;
};

// Whom players take along against an event's boss: all, or those of one place in the line.
class QuestBossTrendView : public Core::BaseBehaviour {
    COMPONENT(QuestBossTrendView)
public:
    void OnCreated() override;
    void Open();
    void Close();

private:
    void Show(size_t tab);

    Engine::Ref<UITabButtonController> m_tabController; // all, front, middle, back
    std::vector<Engine::Ref<QuestBossTrendItemHandler>> m_trendItemList;
    Engine::Ref<Engine::SceneObject> m_empty;
};

} // namespace Gui::Quest
