#pragma once

#include "features/raid/records/RaidRankingModel.h"
#include "features/raid/widgets/RaidBossViewModel.h"
#include "framework/EventSystemUtils.h"
#include "ui/AssetSlot.h"
#include "ui/PopupWindowBase.h"
#include "ui/lists/EndlessList.h"

#include <optional>

namespace Engine {
class Image;
class Label;
class Toggle;
} // namespace Engine

namespace Gui {
class PvpRankSelector;
}

namespace Gui::RaidTop {

class RaidTopContext;

class RaidRankingListItem : public ScrollItemHandler {
    COMPONENT(RaidRankingListItem)
public:
    using User = Engine::Ptr<CoreManager::Raid::RaidRankingUserModel>;

    void SetData(const User& user, bool isMe);

private:
    Engine::Ref<Engine::Label> userName, userLevel, givenDamage, challengedCount;
    Engine::Ref<Engine::Image> leaderCharacterIcon;
    Engine::Ref<PvpRankSelector> rank;
    Engine::Ref<Engine::SceneObject> me;
    AssetSlot<Engine::Picture> m_face{*this};
};

// Lists the players who have dealt the most damage to a boss.
class RaidRankingListView : public Core::BaseBehaviour {
    COMPONENT(RaidRankingListView)
public:
    using Users = std::vector<RaidRankingListItem::User>;

    // Shows up to maxLength players (below 1: all). Marks the one with markedRank, counted from 0, and
    // scrolls there (-1: nobody).
    void SetRanking(const Users& ranking, int32_t maxLength, int32_t markedRank);
    void ActivateLoading();
    void StopLoading(); // if the request was refused

private:
    void ShowRow(RaidRankingListItem& cell, size_t row);

    Engine::Ref<EndlessList> m_list;
    Users rankingUsers;
    int32_t m_myRank = -1;
    Engine::Ref<Engine::SceneObject> loading, noRankingMessage;
};

// A popup with three rankings: from the top, around the player, and for the last boss. Each is loaded once.
class RaidRankingView : public PopupWindowBase {
    COMPONENT(RaidRankingView)
public:
    using RankingModel = Engine::Ptr<CoreManager::Raid::RaidRankingModel>;

    void Initialize(RaidTopContext& context);
    // myRank is counted from 0; below 0 if the player has none.
    void Open(int32_t myRank, const RaidBossViewModel& currentBoss,
              const std::optional<RaidBossViewModel>& prevBoss);

private:
    enum Tab { Top, Self, Previous, Tabs };

    void Choose(Tab tab);
    void OnGetRanking(const RankingModel& model);
    void Show(Tab tab);

    Engine::Ref<RaidRankingListView> listView;
    std::vector<Engine::Ref<Engine::Toggle>> m_toggles; // by tab
    std::array<RankingModel, Tabs> m_rankings;
    RaidBossViewModel currentBoss;
    std::optional<RaidBossViewModel> prevBoss;
    int32_t myRank = -1;
    CoreManager::Raid::GetRaidRankingRequestModel req;
    Tab m_requestedTab = Top;
    InputLock m_input; // taken until the reply arrives
};

} // namespace Gui::RaidTop
