#include "features/home/screens/HomeGreetings.h"

#include "features/banner/BannerManager.h"
#include "features/battlePass/BattlePassManager.h"
#include "features/campaign/CampaignManager.h"
#include "features/equipment/EquipmentManager.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeUiView.h"
#include "features/home/screens/HomeView.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "features/mission/MissionManager.h"
#include "features/quest/QuestManager.h"
#include "features/tips/TipsManager.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "features/tips/widgets/TutorialTips.h"
#include "features/town/widgets/map/MapMotionView.h"
#include "features/town/widgets/map/TownMap.h"
#include "features/vote/VoteManager.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/Finished.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/BattleMessages.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

using Core::DataManager;
using Core::DataTransferKeys;
using Core::ServerTimer;
using CoreManager::LoginBonus::LoginBonusManager;

namespace {

Engine::DateTime Today() {
    return ServerTimer::Instance()->GetServerTimeNow().Date();
}

Engine::Ptr<const CoreManager::Tips::TipsMainMasterModel> Hints() {
    return Core::Library<CoreManager::Tips::TipsManager>()->GetMainMasterModel(
        CoreManager::Tips::TipsType::HOME);
}

} // namespace

void HomeGreetings::Begin() {
    RefreshLocalEventType();
    if (IsLoginBonusCheckedToday())
        Start();
    else
        FetchLoginBonus();
}

void HomeGreetings::Return() {
    HomeContext::Service()->LoadFirstInfoFlag();
    RefreshLocalEventType();
    const bool isBonusDue = m_home.m_isTutorialOverLoginBonus || HasDayChanged() ||
                            Core::Library<LoginBonusManager>()->IsExistLoginBonus();
    if (isBonusDue)
        FetchLoginBonus();
    else
        Start();
}

// Reloads what a new day may change, before the login bonus is requested. This is needed after a battle too,
// when home is loaded again, and after the start if midnight passed while the title was open.
void HomeGreetings::ReloadDailyData() {
    const auto refresh = [](const auto& manager) {
        manager->SetIsInitialized(false);
        manager->Initialize();
    };
    refresh(Core::Library<LoginBonusManager>());
    refresh(Core::Library<CoreManager::Mission::MissionManager>());
    refresh(Core::Library<CoreManager::Campaign::CampaignManager>());
    refresh(Core::Library<CoreManager::BattlePass::BattlePassManager>());
    refresh(Core::Library<CoreManager::Banner::BannerManager>());
    refresh(Core::Library<CoreManager::Vote::VoteManager>());
    refresh(Core::Library<CoreManager::Quest::QuestManager>());         // seasonal events
    refresh(Core::Library<CoreManager::Tips::TipsManager>());           // hints about the events
    refresh(Core::Library<CoreManager::Equipment::EquipmentManager>()); // monthly recipes
    Core::Library<CoreManager::User::UserManager>()->GetUserMasterData([](int32_t) {}); // the town's season
}

void HomeGreetings::FetchLoginBonus() {
    const auto loaded = DataManager::Instance().GetData(DataTransferKeys::DailyDataLoaded);
    const Engine::DateTime today = Today(); // the reply may arrive after midnight
    const bool isNewDay = loaded && *loaded != today;
    if (isNewDay) ReloadDailyData();
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);

    // These greetings are a part of home, so they are gone if home is.
    const auto greet = [this, isNewDay, home = Engine::Ref(&m_home)] {
        if (!home) return;
        if (isNewDay) { // a new battle pass or vote may have started
            MoveSceneHelper::Instance()->Refresh();
            HomeContext::UiView()->InitVotePlaceButton();
        }
        Start();
    };
    const auto rememberAndGreet = [greet, today] {
        // A login may advance a mission.
        DataManager::Instance().SetData(DataTransferKeys::RegistKeyForMissionCheck, true);
        DataManager::Instance().SetData(DataTransferKeys::RegistKeyForLoginBonus, today);
        // The tables were requested before the bonus, so they have arrived as well.
        DataManager::Instance().SetData(DataTransferKeys::DailyDataLoaded, today);
        greet();
    };
    // If the server refuses, nothing is remembered, so everything is requested again next time.
    Core::Library<LoginBonusManager>()->GetLoginBonus(rememberAndGreet, greet);
}

// Does nothing while home is hidden: Return calls it again when home is shown.
void HomeGreetings::Start() {
    m_greetingRoutine.Stop();
    m_greetingRoutine = m_home.StartRoutine(Greet());
}

// Reloads the missions if something has been done that may have advanced one.
void HomeGreetings::RefreshMissions() {
    const auto mayHaveAdvanced =
        DataManager::Instance().GetDataOnce(DataTransferKeys::RegistKeyForMissionCheck);
    if (mayHaveAdvanced.value_or(false))
        Core::Library<CoreManager::Mission::MissionManager>()->GetUserMissionData({});
}

Engine::Routine HomeGreetings::Greet() {
    RefreshMissions();
    const auto bonuses = Core::Library<LoginBonusManager>();
    if (bonuses->IsExistLoginBonus()) {
        co_await ShowUntilClosed(LoadSceneConst::LOGIN_BONUS);
        bonuses->GetLoginBonusModel(); // marks it as shown, even if the screen failed to load
    }
    if (bonuses->IsExistCampaignLoginBonus()) {
        co_await ShowUntilClosed(LoadSceneConst::CAMPAIGN_LOGIN_BONUS);
        bonuses->GetCampaignLoginBonusModel(); // likewise
    }

    if (CoreManager::User::Player().IsFinishedTutorial()) {
        m_home.m_isTutorialOverLoginBonus = false; // the bonus after the tutorial has been requested by now
        if (!HomeContext::Service()->CheckLandingPlayedFlag(m_localEventType))
            co_await PlayLanding();
        else if (!IsHomeTipsChecked())
            co_await ShowHomeTips();
        if (!IsInformationChecked()) co_return OpenInformation(); // the rest follows on the return home
    }

    LoadingViewManager::Instance()->CloseLoadingWindow();
    m_home.SetAllTapEvent(true);
    ShowLateBattleNotice();
}

// Returns at once if the screen fails to load or has already closed.
Engine::Routine HomeGreetings::ShowUntilClosed(std::string sceneName) {
    LoadSceneHelper& scenes = *LoadSceneHelper::Instance();
    if (!scenes.Exists(sceneName)) co_return;
    scenes.LoadScene(sceneName, SceneLoadType::LoadAsync, SceneLoadModel::Additive);
    while (scenes.loadTargetSceneName == sceneName || scenes.IsValidScene(sceneName))
        co_await Engine::NextFrame();
}

// If an earlier battle was only counted at this login, says so: the player has seen no result screen for it.
void HomeGreetings::ShowLateBattleNotice() {
    const auto wasLate = DataManager::Instance().GetDataOnce(DataTransferKeys::RegistKeyForLateBattle);
    if (wasLate.value_or(false))
        AlertPopupManager::Show(MessageConstants::LateBattleMessage,
                                {.Button = MessageConstants::Button_Confirm});
}

Engine::Routine HomeGreetings::PlayLanding() {
    m_home.SetAllTapEvent(false);
    HomeContext::Service()->SaveLandingPlayed(m_localEventType);
    co_await Engine::RealSeconds(1);
    co_await Core::Finished([this](auto done) {
        Town::MapMotionView& motions = *m_home.GetTownMap()->mapMotionView;
        if (m_localEventType == LocalEventType::NewYear)
            motions.LandingNewYear2019(done);
        else if (m_localEventType == LocalEventType::OneMillion)
            motions.LandingMillion(done);
        else
            motions.LandingValentine(done);
    });
}

Engine::Routine HomeGreetings::ShowHomeTips() {
    const auto hints = Hints();
    HomeContext::Service()->SaveHomeTipsWatched(hints->FromDate);
    co_await Core::Finished([&](auto done) {
        FreeTipsUtility::OpenNeedAllCheck(Tutorial::TutorialTips::GetSpriteArray(hints->Tips), done);
    });
}

// The notices hide the home screen. When it is shown again, the remaining greetings follow.
void HomeGreetings::OpenInformation() {
    HomeContext::Service()->FinishTodayInformationChecked();
    HomeContext::Command()->GotoNotice();
}

void HomeGreetings::RefreshLocalEventType() {
    const std::string year = ServerTimer::Instance()->ToString("yyyy");
    for (const MapThemesTimeSchedule& schedule : HomeMapConfig::MapThemesTimeSchedules)
        if (Core::IsOpenNow(year + schedule.from, year + schedule.to)) {
            m_localEventType = schedule.eventType;
            return;
        }
}

bool HomeGreetings::IsLoginBonusCheckedToday() const {
    return DataManager::Instance().GetData(DataTransferKeys::RegistKeyForLoginBonus) == Today();
}

// Whether a new day has begun while the game was running. Each device waits for a random time after midnight,
// so that they don't all send their requests at once.
bool HomeGreetings::HasDayChanged() const {
    const auto delay = DataManager::Instance().GetData(DataTransferKeys::RegistKeyForAcrossDaysRandSec);
    if (IsLoginBonusCheckedToday() || !delay) return false;
    constexpr double Day = 24 * 60 * 60;
    const double sinceMidnight = Day - ServerTimer::Instance()->GetRestNextLineTime().TotalSeconds();
    return sinceMidnight > *delay;
}

bool HomeGreetings::IsHomeTipsChecked() const {
    const auto hints = Hints();
    return !hints || hints->Tips.empty() || !Core::IsOpenNow(hints->FromDate, hints->ToDate) ||
           HomeContext::Service()->CheckHomeTipsWatchedFlag(hints->FromDate);
}

bool HomeGreetings::IsInformationChecked() const {
    return !LoadSceneHelper::Instance()->Exists(LoadSceneConst::INFORMATION) ||
           HomeContext::Service()->CheckFinishedInfoAtToday();
}

} // namespace Gui
