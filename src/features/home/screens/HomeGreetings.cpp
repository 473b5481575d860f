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
    if (m_home.m_isTutorialOverLoginBonus || IsAcrossDays() ||
        Core::Library<LoginBonusManager>()->IsExistLoginBonus())
        FetchLoginBonus();
    else
        Start();
}

// The first greeting of a game finds all as it was just loaded; a later day may have brought new events,
// after a battle as well. They come before what the login gives is asked for.
void HomeGreetings::RefreshCalendar() {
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
    refresh(Core::Library<CoreManager::Quest::QuestManager>());         // some events have their season
    refresh(Core::Library<CoreManager::Tips::TipsManager>());           // what is said of them
    refresh(Core::Library<CoreManager::Equipment::EquipmentManager>()); // each month has its recipe
    Core::Library<CoreManager::User::UserManager>()->GetUserMasterData([](int32_t) {}); // the town's season
}

void HomeGreetings::FetchLoginBonus() {
    const auto checked =
        DataManager::Instance().GetData<Engine::DateTime>(DataTransferKeys::RegistKeyForLoginBonus);
    const Engine::DateTime today = Today(); // the answer may come after midnight
    const bool isNewDay = checked && *checked != today;
    if (isNewDay) RefreshCalendar();
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const auto greet = [this, isNewDay, home = Engine::Ref(&m_home)] {
        if (!home) return;
        if (isNewDay) { // another pass and another vote may have begun
            MoveSceneHelper::Instance()->Refresh();
            HomeContext::UiView()->InitVotePlaceButton();
        }
        Start();
    };
    const auto given = [greet, today] {
        DataManager::Instance().SetData(DataTransferKeys::RegistKeyForMissionCheck, true);
        DataManager::Instance().SetData(DataTransferKeys::RegistKeyForLoginBonus, today);
        greet();
    };
    Core::Library<LoginBonusManager>()->GetLoginBonus(given, greet); // a refused one is asked for next time
}

// While home is hidden none begins; they are looked for again when it is shown.
void HomeGreetings::Start() {
    m_running.Stop();
    m_running = m_home.StartRoutine(Greet());
}

// Whoever has done something for them says so on the blackboard.
void HomeGreetings::RefreshMissions() {
    if (DataManager::Instance().GetDataOnce<bool>(DataTransferKeys::RegistKeyForMissionCheck).value_or(false))
        Core::Library<CoreManager::Mission::MissionManager>()->GetUserMissionData({});
}

Engine::Routine HomeGreetings::Greet() {
    RefreshMissions();
    const auto bonuses = Core::Library<LoginBonusManager>();
    if (bonuses->IsExistLoginBonus()) {
        co_await See(LoadSceneConst::LOGIN_BONUS);
        bonuses->GetLoginBonusModel(); // a screen that didn't come leaves nothing to ask for again
    }
    if (bonuses->IsExistCampaignLoginBonus()) {
        co_await See(LoadSceneConst::CAMPAIGN_LOGIN_BONUS);
        bonuses->GetCampaignLoginBonusModel();
    }
    if (CoreManager::User::Player().IsFinishedTutorial()) {
        m_home.m_isTutorialOverLoginBonus = false; // no sooner: who visits the smithy first has none yet
        if (!HomeContext::Service()->CheckLandingPlayedFlag(m_localEventType))
            co_await Land();
        else if (!IsHomeTipsChecked())
            co_await ShowHomeTips();
        if (!IsInformationChecked()) co_return OpenInformation();
    }
    LoadingViewManager::Instance()->CloseLoadingWindow();
    m_home.SetAllTapEvent(true);
    TellOfLateBattle();
}

// A screen that doesn't come, or has ended before anybody could ask it, keeps nobody waiting.
Engine::Routine HomeGreetings::See(std::string sceneName) {
    LoadSceneHelper& scenes = *LoadSceneHelper::Instance();
    if (!scenes.Exists(sceneName)) co_return;
    scenes.LoadScene(sceneName, SceneLoadType::LoadAsync, SceneLoadModel::Additive);
    while (scenes.loadTargetSceneName == sceneName || scenes.IsValidScene(sceneName))
        co_await Engine::NextFrame();
}

// Its end reached the server with this login only, and nothing on the screen has told what became of it.
void HomeGreetings::TellOfLateBattle() {
    if (DataManager::Instance().GetDataOnce<bool>(DataTransferKeys::RegistKeyForLateBattle).value_or(false))
        AlertPopupManager::Tell(MessageConstants::LateBattleMessage,
                                {.Button = MessageConstants::Button_Confirm});
}

Engine::Routine HomeGreetings::Land() {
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

// They hide the home screen. When it is shown again, the rest is looked for anew.
void HomeGreetings::OpenInformation() {
    HomeContext::Service()->FinishTodayInformationChecked();
    HomeContext::Command()->GotoNotice();
}

void HomeGreetings::RefreshLocalEventType() {
    for (const MapThemesTimeSchedule& schedule : HomeMapConfig::MapThemesTimeSchedules)
        if (Core::IsOpenNow(schedule.from, schedule.to)) {
            m_localEventType = schedule.eventType;
            return;
        }
}

bool HomeGreetings::IsLoginBonusCheckedToday() const {
    return DataManager::Instance().GetData<Engine::DateTime>(DataTransferKeys::RegistKeyForLoginBonus) ==
           Today();
}

// A new day has begun while the game ran. Each device asks a little later than midnight, at its own time.
bool HomeGreetings::IsAcrossDays() const {
    const auto delay =
        DataManager::Instance().GetData<int32_t>(DataTransferKeys::RegistKeyForAcrossDaysRandSec);
    if (IsLoginBonusCheckedToday() || !delay) return false;
    constexpr double Day = 24 * 60 * 60;
    return Day - ServerTimer::Instance()->GetRestNextLineTime().TotalSeconds() > *delay;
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
