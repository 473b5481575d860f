#pragma once

#include "features/raid/RaidManager.h"
#include "features/raid/screens/top/RaidTopViewModel.h"
#include "framework/GameBaseView.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
} // namespace Engine

namespace Gui {
class CommonHeaderCanvasView;
class CommonItemDetailPopup;
class RaidBossStatusView;
class RaidBackground;
class RaidPushConfigPopup;
class SimpleDeckView;
class SpriteLoader;
class StandingCharacter;
} // namespace Gui

namespace Gui::RaidTop {

class CrisisPointView;
class RaidBannerView;
class RaidBossDetailView;
class RaidDamageRewardsPopup;
class RaidDeckFormationView;
class RaidPointBonusInfoPopup;
class RaidPointRecovery;
class RaidRankingListView;
class RaidRankingRewardsPopup;
class RaidRankingView;
class RaidRewardListView;
class RaidTopContext;
class RaidTotalRankingView;
class RaidWinAnimationController;

// Shows the boss and how long it can still be fought today, with buttons for everything else.
class RaidTopView : public Core::GameBaseView {
    COMPONENT(RaidTopView)
public:
    void Initialize(RaidTopContext& context);

private:
    using RankingModel = Engine::Ptr<CoreManager::Raid::RaidRankingModel>;

    void Subscribe(RaidTopContext& context);
    void AddButtonListeners();

    // Rebuilds the screen with each reply from the server. An unread story is played first.
    void OnReceiveRaidStatus(const Engine::Ptr<RaidTopViewModel>& model);
    void InitializeUI(const Engine::Ptr<RaidTopViewModel>& model);
    void ShowBoss(const Engine::Ptr<RaidTopViewModel>& model);
    void LoadBossSkeletonModel();
    void OnGetRaidRanking(const RankingModel& ranking);
    void ShowBest(const CoreManager::Raid::RaidRankingModel& ranking);
    void FinishLoading(); // closes the loading window, once for each reply

    void UpdateBySecond();
    void UpdateEventTerm(const std::string& endDate);
    void UpdateCP();
    void UpdateBattleStatus(const RaidTopViewModel& model);

    // Show what the player has won meanwhile, one window after another.
    void DisplayUI();
    void OpenTipsWhenFirstTime();
    void OpenBattleRewardPopup();
    void OpenRewardReceivedPopup();
    void OnGetSelfRanking(const RankingModel& ranking);

    void OnClickBattleButton();
    void OnClickRecoveryButton();
    void OnClickRankingButton();
    void OnClickBossInfoButton();
    void OnClickTotalRanking();
    void OnGetTotalRanking(const CoreManager::Raid::RaidManager::TotalRanking& rankings);
    void OnClickPushConfigButton();
    void OpenDeckInfo(const CoreManager::Raid::RaidUserDetailModel& player);
    void UpdateUserInfo(int32_t pointsBefore);
    void SetActiveTop(bool isActive);
    void BackToFromScene();

    Engine::Ref<CommonHeaderCanvasView> m_header;
    Engine::Ref<RaidBackground> background;
    Engine::Ref<SpriteLoader> logoImage;
    Engine::Ref<Engine::Button> exchangeButton, rewardButton, battleButton, bossInfoButton, missionButton,
        bonusButton, rankingButton, tipsButton, totalRankingButton;
    Engine::Ref<Engine::Label> termText, battleStatusText, battleRemainingTimeText, myRank;
    Engine::Ref<Engine::Image> myRankImage;
    Engine::Ref<Engine::SceneObject> topCanvas;
    Engine::Ref<RaidBossStatusView> bossStatusView;
    Engine::Ref<StandingCharacter> m_boss;
    Engine::Ref<CrisisPointView> cpView;
    Engine::Ref<RaidRankingListView> rankingListView;
    Engine::Ref<RaidBannerView> banner;

    Engine::Ref<RaidPointRecovery> m_recovery;
    Engine::Ref<RaidDeckFormationView> deckFormationView;
    Engine::Ref<RaidRewardListView> rewardListView;
    Engine::Ref<RaidRankingRewardsPopup> rewardReceivedPopup;
    Engine::Ref<RaidDamageRewardsPopup> damageRewardReceivedPopup;
    Engine::Ref<RaidPushConfigPopup> pushConfigPopup;
    Engine::Ref<RaidPointBonusInfoPopup> bonusInfo;
    Engine::Ref<RaidRankingView> rankingView;
    Engine::Ref<RaidBossDetailView> bossDetailView;
    Engine::Ref<RaidTotalRankingView> totalRankingView;
    Engine::Ref<RaidWinAnimationController> winAnimation;
    Engine::Ref<SimpleDeckView> simpleDeckView;
    Engine::Ref<CommonItemDetailPopup> itemDetailPopup;

    Engine::Ptr<RaidTopViewModel> viewModel; // null until the first reply
    RankingModel currentRanking;             // also null if the server has refused it
    bool m_isLoadingFinished = false;
    AssetSlot<Engine::Picture> m_myFace{*this};
};

} // namespace Gui::RaidTop
