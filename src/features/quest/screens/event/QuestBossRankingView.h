#pragma once

#include "battle/session/BossBattleManager.h"
#include "framework/BaseBehaviour.h"

namespace Gui {
class RankingView;
class SimpleDeckView;
} // namespace Gui

namespace Gui::Quest {

// The ranking of a boss event: the best players, and those ranked near the player. Each list is loaded once.
class QuestBossRankingView : public Core::BaseBehaviour {
    COMPONENT(QuestBossRankingView)
public:
    void OpenRanking(int32_t areaId, bool isMyRankEnable); // true if the player has cleared a quest there
    void Close();

private:
    void SetTabs();
    void OpenDeck(const std::string& userCd);

    Engine::Ref<RankingView> m_ranking;
    Engine::Ref<SimpleDeckView> m_deckView;
    int32_t m_areaId = 0;
    bool m_isMyRankEnable = false;
};

} // namespace Gui::Quest
