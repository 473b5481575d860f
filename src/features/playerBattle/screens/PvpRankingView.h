#pragma once

#include "features/playerBattle/PlayerBattleManager.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
}
namespace Gui {
class RankingView;
class SimpleDeckView;
struct RankingRow;
} // namespace Gui

namespace Gui::Pvp {

class PvpRankingFriendsView;

// The contest's ranking: the top players, those around the player, and the player's friends. The first two
// lists are requested once and kept until the player leaves the arena.
class PvpRankingView : public Core::BaseBehaviour {
    COMPONENT(PvpRankingView)
public:
    using User = CoreManager::PlayerBattle::PlayerBattleManager::User;

    void OpenRanking(bool isMyRankEnable); // whether the player has fought
    void OpenAggregate();                  // instead of a ranking, shows when the final places will be known
    void Close();

    void OpenDeck(const std::string& userCd) const; // with its equipment and skills

    // The contents of a player's row.
    static std::string PointsText(int32_t points); // below 0: none yet
    static RankingRow RowOf(const CoreManager::PlayerBattle::PlayerBattleUserModel& user);

private:
    void SetTabs();
    void SetUp(bool isRanking);

    Engine::Ref<RankingView> m_rankingFrame;
    Engine::Ref<Engine::Label> m_aggregateMessage;
    Engine::Ref<PvpRankingFriendsView> friendsView;
    Engine::Ref<SimpleDeckView> m_deckView;
    bool m_isMyRankEnable = false;
};

} // namespace Gui::Pvp
