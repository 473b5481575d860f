#include "features/raid/screens/top/RaidTopView.h"

#include "battle/records/BattleResultModel.h"
#include "battle/units/CharacterLoadUtils.h"
#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "bundles/SpriteLoader.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/adventure/AdvUtils.h"
#include "features/adventure/AdventureManager.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/deck/widgets/SimpleDeckView.h"
#include "features/item/widgets/CommonItemDetailPopup.h"
#include "features/raid/screens/group/RaidGroupContext.h"
#include "features/raid/screens/top/CrisisPointView.h"
#include "features/raid/screens/top/RaidBannerView.h"
#include "features/raid/screens/top/RaidBossDetailView.h"
#include "features/raid/screens/top/RaidDeckFormationView.h"
#include "features/raid/screens/top/RaidPointBonusInfoPopup.h"
#include "features/raid/screens/top/RaidPointRecovery.h"
#include "features/raid/screens/top/RaidRankingView.h"
#include "features/raid/screens/top/RaidReceivedPopups.h"
#include "features/raid/screens/top/RaidRewardListView.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "features/raid/screens/top/RaidTotalRankingView.h"
#include "features/raid/screens/top/RaidWinAnimationController.h"
#include "features/raid/widgets/RaidBackground.h"
#include "features/raid/widgets/RaidBossStatusView.h"
#include "features/raid/widgets/RaidPushConfigPopup.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/PvpMessages.h"
#include "texts/RaidMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidTopView, Core::GameBaseView, FIELD("header", m_header), FIELD("ground", background),
               FIELD("logo", logoImage), FIELD("exchange", exchangeButton), FIELD("rewards", rewardButton),
               FIELD("battle", battleButton), FIELD("info", bossInfoButton), FIELD("mission", missionButton),
               FIELD("bonus", bonusButton), FIELD("ranking", rankingButton), FIELD("tips", tipsButton),
               FIELD("totalRanking", totalRankingButton), FIELD("term", termText),
               FIELD("battleStatus", battleStatusText), FIELD("battleTime", battleRemainingTimeText),
               FIELD("myRank", myRank), FIELD("myFace", myRankImage), FIELD("top", topCanvas),
               FIELD("status", bossStatusView), FIELD("boss", m_boss), FIELD("points", cpView),
               FIELD("best", rankingListView), FIELD("banner", banner), FIELD("recovery", m_recovery),
               FIELD("deck", deckFormationView), FIELD("rewardList", rewardListView),
               FIELD("rankingRewards", rewardReceivedPopup),
               FIELD("damageRewards", damageRewardReceivedPopup), FIELD("pushConfig", pushConfigPopup),
               FIELD("bonusInfo", bonusInfo), FIELD("rankingPopup", rankingView),
               FIELD("bossDetail", bossDetailView), FIELD("totalRankingView", totalRankingView),
               FIELD("win", winAnimation), FIELD("otherDeck", simpleDeckView),
               FIELD("itemDetail", itemDetailPopup));

using CoreManager::Raid::RaidType;
using CoreManager::Raid::RaidUserDetailModel;
using CoreManager::User::Player;
using Engine::Format;
using Engine::Ptr;
using Keys = Core::DataTransferKeys;

namespace {

constexpr char NoRank[] = "---";

// Returns a callback that raises the event.
template <class Argument> Core::BaseBehaviour::Callback Raise(RaidTopEvents key, Argument argument) {
    return [key, argument] { RaidTopContext::RaiseEvent(key, argument); };
}

} // namespace

void RaidTopView::Initialize(RaidTopContext& context) {
    m_header->InitHeader(LoadSceneConst::RAID_TOP, /*title=*/"", [this] { BackToFromScene(); });
    m_header->SetActiveTitleBg(false);
    // In raids, the home button opens the notification settings.
    m_header->AddListenerToBackHome([this] { OnClickPushConfigButton(); });
    Subscribe(context);
    AddButtonListeners();
    rankingView->Initialize(context);
    Core::Sound::SoundManager::Instance()->PlayBgmWithLoad(Core::BgmType::Home);
    Engine::Timers::Every(this, /*seconds=*/1, [this](int64_t) { UpdateBySecond(); });
}

void RaidTopView::Subscribe(RaidTopContext& context) {
    using Key = RaidTopEvents;
    auto& events = context.Events;
    events.Subscribe<Ptr<RaidTopViewModel>>(Key::ReceiveRaidStatus, this,
                                            [this](const auto& model) { OnReceiveRaidStatus(model); });
    events.Subscribe<Ptr<RaidTopViewModel>>(Key::OnUpdateRaidMain, this,
                                            [this](const auto& model) { UpdateBattleStatus(*model); });
    events.Subscribe<int32_t>(Key::OnRecoverCP, this, [this](int32_t before) { UpdateUserInfo(before); });
    events.Subscribe<CommonItemModel>(Key::OpenItemDetail, this,
                                      [this](const auto& item) { itemDetailPopup->Open(item); });
    events.Subscribe<RankingModel>(Key::OnGetRanking, this,
                                   [this](const auto& ranking) { OnGetRaidRanking(ranking); });
    events.Subscribe<RankingModel>(Key::OnGetSelfRanking, this,
                                   [this](const auto& ranking) { OnGetSelfRanking(ranking); });
    events.Subscribe<CoreManager::Raid::RaidManager::TotalRanking>(
        Key::OnGetTotalRanking, this, [this](const auto& rankings) { OnGetTotalRanking(rankings); });
    events.Subscribe<Ptr<RaidUserDetailModel>>(Key::OpenDeckInfo, this,
                                               [this](const auto& player) { OpenDeckInfo(*player); });
}

void RaidTopView::AddButtonListeners() {
    Listen(exchangeButton,
           [this] { Shop::ExchangeContext::Open(MoveScenePoint::RaidTop, viewModel->ShopId); });
    Listen(missionButton, Raise(RaidTopEvents::GotoMission, None()));
    Listen(rewardButton, [this] { rewardListView->Open(); });
    Listen(battleButton, [this] { OnClickBattleButton(); });
    Listen(bossInfoButton, [this] { OnClickBossInfoButton(); });
    Listen(rankingButton, [this] { OnClickRankingButton(); });
    Listen(totalRankingButton, [this] { OnClickTotalRanking(); });
    Listen(bonusButton, [this] { bonusInfo->Open(*viewModel); });
    Listen(tipsButton, [this] { FreeTipsUtility::Open(viewModel->Tips); });
    cpView->RegisterOnClickRecoveryButton([this] { OnClickRecoveryButton(); });
}

void RaidTopView::OnReceiveRaidStatus(const Ptr<RaidTopViewModel>& model) {
    constexpr auto noEnd = "";
    const bool hasBegun = Core::ServerTimer::Instance()->IsValidityDateTime(model->EventStartDate, noEnd);
    if (model->RaidType == RaidType::Group && !hasBegun) // the player has to choose a team first
        return RaidTopContext::RaiseEvent(RaidTopEvents::GotoRaidGroup, None());

    const auto adventures = Core::Library<CoreManager::Adventure::AdventureManager>();
    const auto story =
        adventures->GetNotReadAdditionalAdventureBy(CoreManager::Adventure::AdditianalAdventureType::RaidTop);
    if (!story) return InitializeUI(model);

    const auto afterStory = IfAlive([this, story, model, adventures] {
        Core::Sound::SoundManager::Instance()->PlayBgmWithLoad(Core::BgmType::Home);
        RaidTopContext::Instance()->ActiveScene(true);
        InitializeUI(model);
        // Marked as read last, so that a lost request can't keep the player out of the screen.
        adventures->Read({story}, /*callback=*/{});
    });
    RaidTopContext::Instance()->ActiveScene(false);
    AdvUtils::StartScenario(story->AdventureId, afterStory);
}

void RaidTopView::InitializeUI(const Ptr<RaidTopViewModel>& model) {
    if (viewModel && viewModel->CurrentBoss.RaidId != model->CurrentBoss.RaidId)
        totalRankingView->ForgetRankingData();
    viewModel = model;
    m_isLoadingFinished = false;

    currentRanking = nullptr; // it may belong to the last boss
    rankingListView->ActivateLoading();
    myRank->SetText(Format(MessageConstants::PvpRankSingle, NoRank));

    topCanvas->SetActive(true);
    bossStatusView->Host().SetActive(model->CurrentBoss.IsKnown());
    bossStatusView->SetModel(model->CurrentBoss);
    logoImage->LoadSprite(model->RaidType == RaidType::Group ? "raid_logo_2"
                                                             : AssetBundleNameConst::AssetName_Raid_Logo,
                          RaidTopContext::AddUnloadList);
    UpdateEventTerm(model->EventEndDate);
    UpdateBattleStatus(*model);
    UpdateCP();

    rewardListView->InitializeList(model->RankindRewards);
    if (deckFormationView->Host().IsActive()) deckFormationView->Close(); // after a refused battle
    bonusButton->Host().SetActive(!model->BoostModels.empty());
    banner->LoadBanner(BannerView::BannerType::SideMenu);
    background->Show(model->BackgroundId, RaidTopContext::AddUnloadList,
                     IfAlive([this, model] { ShowBoss(model); }));
}

void RaidTopView::ShowBoss(const Ptr<RaidTopViewModel>& model) {
    if (viewModel != model) return; // the screen has been rebuilt meanwhile
    LoadBossSkeletonModel();
    RaidTopContext::RaiseEvent(RaidTopEvents::GetRanking, model->CurrentBoss);
    if (model->ReceivedRewards.empty()) FinishLoading(); // else OnGetRaidRanking does it
}

void RaidTopView::LoadBossSkeletonModel() {
    using Battle::CharacterLoadUtils;
    const RaidBossViewModel& boss = viewModel->CurrentBoss;
    const auto place = static_cast<Core::EnemyBossType>(boss.BossPositionType);
    m_boss->Host().SetLocalPosition(CharacterLoadUtils::GetBossSetPosition(place));
    m_boss->Host().SetLocalScale(CharacterLoadUtils::GetBossScale(boss.BaseId));
    m_boss->Show(boss.ResourceId, RaidTopContext::AddUnloadList);
}

void RaidTopView::FinishLoading() {
    if (m_isLoadingFinished) return;
    m_isLoadingFinished = true;
    if (!viewModel->ReceivedRewards.empty()) winAnimation->ShowBackground(background->Picture());
    LoadingViewManager::Instance()->CloseLoadingWindow(IfAlive([this] { DisplayUI(); }));
}

void RaidTopView::OnGetRaidRanking(const RankingModel& ranking) {
    currentRanking = ranking;
    if (ranking)
        ShowBest(*ranking);
    else
        rankingListView->StopLoading();
    FinishLoading();
}

void RaidTopView::ShowBest(const CoreManager::Raid::RaidRankingModel& ranking) {
    int32_t rank = 0;
    for (const auto& user : ranking.Ranking) user->Rank = rank++;
    constexpr int32_t all = -1, nobody = -1;
    rankingListView->SetRanking(ranking.Ranking, all, nobody);

    const auto& mine = ranking.MyRanking;
    const bool hasFought = mine && viewModel->CurrentBoss.ChallengedCount > 0;
    myRank->SetText(
        Format(MessageConstants::PvpRankSingle, hasFought ? std::to_string(mine->Rank + 1) : NoRank));

    const int32_t leader =
        mine ? mine->LeaderCharacterId
             : Core::Library<CoreManager::Character::CharacterManager>()->GetUserLeaderCharacterId();
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(Core::ItemType::Character, leader);
    m_myFace.ShowFrom(bundle, asset, RaidTopContext::AddUnloadList, IntoImage(myRankImage));
}

void RaidTopView::UpdateBySecond() {
    if (!viewModel) return;
    UpdateCP();
    RaidTopContext::RaiseEvent(RaidTopEvents::UpdateRaidMain, viewModel);
}

void RaidTopView::UpdateEventTerm(const std::string& endDate) {
    const std::string rest = Core::ServerTimer::Instance()->GetRemainderDateString(endDate);
    termText->SetText(rest.empty() ? "" : Format(MessageConstants::RaidTermFormat, rest));
}

void RaidTopView::UpdateCP() {
    cpView->UpdateCrisisPoint(Player().UserInfo->RaidPoint(), Player().UserInfo->MaxRaidPoint(),
                              Player().UserInfo->RaidRemainSec());
}

void RaidTopView::UpdateBattleStatus(const RaidTopViewModel& model) {
    const auto& timer = *Core::ServerTimer::Instance();
    const bool isRaidOn = timer.IsValidityDateTime(model.EventStartDate, model.EventEndDate);
    const bool isBossPresent = isRaidOn && timer.IsValidityTime(model.BattleStartDate, model.BattleEndDate);
    battleStatusText->SetText(isBossPresent ? MessageConstants::RaidStatusInBattle
                                            : MessageConstants::RaidStatusWaiting);
    battleButton->SetInteractable(isBossPresent && model.CurrentBoss.IsKnown());

    const std::string& nextChange = isBossPresent ? model.BattleEndDate : model.BattleStartDate;
    if (!isRaidOn || nextChange.empty()) return battleRemainingTimeText->SetText("--:--");
    const Engine::TimeSpan rest =
        Core::ServerTimer::GetRestTimeWithNextDay(timer.ToString("HHmmss"), nextChange, "HHmmss");
    battleRemainingTimeText->SetText(
        Format("{0:00}:{1:00}:{2:00}", rest.Hours(), rest.Minutes(), rest.Seconds()));
}

void RaidTopView::DisplayUI() {
    OpenTipsWhenFirstTime();
    if (viewModel->ReceivedRewards.empty()) return OpenBattleRewardPopup();
    winAnimation->Initialize(viewModel->MainDeckCharacters, background->Picture(),
                             IfAlive([this] { OpenBattleRewardPopup(); }));
}

void RaidTopView::OpenTipsWhenFirstTime() {
    constexpr auto key = Core::EasySaveKeyConst::ES_First_Raid;
    if (Core::EasySaveUtils::LoadData<bool>(key)) return;
    Core::EasySaveUtils::SaveData(true, key);
    FreeTipsUtility::Open(viewModel->Tips);
}

void RaidTopView::OpenBattleRewardPopup() {
    auto& blackboard = Core::DataManager::Instance();
    const auto rewards = blackboard.GetDataOnce(Keys::KeyRaidBattleRewards);
    const auto points = blackboard.GetDataOnce(Keys::KeyRaidDamagePoint);
    if (!rewards || rewards->empty()) return OpenRewardReceivedPopup();
    damageRewardReceivedPopup->Initialize(*rewards, points.value_or(0));
    damageRewardReceivedPopup->Open(/*onOpen=*/{}, [this] { OpenRewardReceivedPopup(); });
}

void RaidTopView::OpenRewardReceivedPopup() {
    if (viewModel->ReceivedRewards.empty()) return;
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    // The rewards are for the player's place in the ranking of the last defeated boss.
    const auto& defeated = viewModel->BeatedBossList;
    RaidTopContext::RaiseEvent(RaidTopEvents::GetSelfRanking,
                               defeated.empty() ? viewModel->CurrentBoss : defeated.front());
}

void RaidTopView::OnGetSelfRanking(const RankingModel& ranking) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    const bool hasRank = ranking && ranking->MyRanking;
    rewardReceivedPopup->Initialize(viewModel->ReceivedRewards, hasRank ? ranking->MyRanking->Rank + 1 : -1);
    rewardReceivedPopup->Open();
}

void RaidTopView::OnClickBattleButton() {
    if (Player().UserInfo->RaidPoint() < 1) return m_recovery->OpenCPRecoverSelectPopup();
    deckFormationView->Open(viewModel->GetPointBoostModel());
}

// After the raid, points aren't sold: they recover by themselves before the next one.
void RaidTopView::OnClickRecoveryButton() {
    constexpr auto anyStart = "";
    if (!Core::ServerTimer::Instance()->IsValidityDateTime(anyStart, viewModel->EventEndDate))
        return AlertPopupManager::Show(MessageConstants::RaidGroupExpiredResultState,
                                       {.Button = MessageConstants::Button_Confirm});
    if (Player().UserInfo->RaidPoint() < Player().UserInfo->MaxRaidPoint())
        m_recovery->OpenCPRecoverSelectPopup();
}

void RaidTopView::OnClickBossInfoButton() {
    bossDetailView->Initialize(*viewModel);
    bossDetailView->Open();
}

void RaidTopView::OnClickRankingButton() {
    if (!currentRanking) // not received yet, or refused
        return RaidTopContext::RaiseEvent(RaidTopEvents::GetRanking, viewModel->CurrentBoss);
    const auto& defeated = viewModel->BeatedBossList;
    const auto lastBoss = defeated.empty() ? std::nullopt : std::optional(defeated.front());
    const int32_t rank = currentRanking->MyRanking ? currentRanking->MyRanking->Rank : -1;
    rankingView->Open(rank, viewModel->CurrentBoss, lastBoss);
}

void RaidTopView::OnClickTotalRanking() {
    if (totalRankingView->HasRankingData()) {
        SetActiveTop(false);
        return totalRankingView->Reopen();
    }
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading,
                                                        Raise(RaidTopEvents::GetTotalRanking, None()));
}

void RaidTopView::OnGetTotalRanking(const CoreManager::Raid::RaidManager::TotalRanking& rankings) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    SetActiveTop(false);
    totalRankingView->Open(rankings, logoImage->Host().GetComponent<Engine::Image>()->Sprite());
}

void RaidTopView::OpenDeckInfo(const RaidUserDetailModel& player) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    simpleDeckView->Open(*player.Deck,
                         {.UserEquipments = player.UserEquipments,
                          .Proficiencies = player.UserProficiencies,
                          .EquipSkills = player.UserEquipSkills},
                         RaidTopContext::AddUnloadList);
}

void RaidTopView::OnClickPushConfigButton() {
    pushConfigPopup->Initialize(Player().UserInfo->RaidPushConfig);
    pushConfigPopup->Open(/*onOpen=*/{}, [this] {
        if (pushConfigPopup->IsChanged())
            RaidTopContext::RaiseEvent(RaidTopEvents::UpdatePushConfig, pushConfigPopup->GetConfig());
    });
}

void RaidTopView::UpdateUserInfo(int32_t pointsBefore) {
    UpdateCP();
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::CloseButton,
        Format(MessageConstants::RaidRecoveredCPFormat, pointsBefore, Player().UserInfo->RaidPoint()));
}

// Shows or hides everything except the total ranking, which covers the whole screen.
void RaidTopView::SetActiveTop(bool isActive) {
    m_header->SetTitle(isActive ? "" : MessageConstants::RaidTotalRanking);
    m_header->SetActiveTitleBg(!isActive);
    topCanvas->SetActive(isActive);
    m_boss->Host().SetActive(isActive);
}

void RaidTopView::BackToFromScene() {
    if (simpleDeckView->Host().IsActive()) return simpleDeckView->Close();
    if (deckFormationView->Host().IsActive()) return deckFormationView->Close();
    if (totalRankingView->Host().IsActive()) {
        totalRankingView->CloseImmediately();
        return SetActiveTop(true);
    }
    // If the team raid screen is hidden behind this one, GotoRaidGroup also reloads it: its raid may be over.
    if (RaidGroup::RaidGroupContext::Instance() || (viewModel && viewModel->RaidType == RaidType::Group))
        return RaidTopContext::RaiseEvent(RaidTopEvents::GotoRaidGroup, None());
    RaidTopContext::Return();
}

} // namespace Gui::RaidTop
