#include "features/home/screens/HomeView.h"

#include "engine/Guard.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "features/banner/widgets/BannerView.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/home/screens/BoostView.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeUiView.h"
#include "features/home/screens/TownPeopleView.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/profile/widgets/InputUserNameView.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/records/UserTownUnitModel.h"
#include "features/town/widgets/map/GridManager.h"
#include "features/town/widgets/map/MapCameraTouchController.h"
#include "features/town/widgets/map/MapCharacterManager.h"
#include "features/town/widgets/map/MapItemCollectView.h"
#include "features/town/widgets/map/MapManager.h"
#include "features/town/widgets/map/MapMotionView.h"
#include "features/town/widgets/map/TownMap.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/Finished.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui {

using Core::DataManager;
using Core::DataTransferKeys;
using Core::VoiceType;
using Core::Sound::SoundManager;
using CoreManager::Town::TownManager;
using CoreManager::User::Player;

COMPONENT_TYPE(HomeView, Core::GameBaseView, FIELD("town", m_town), FIELD("windows", m_townWindows),
               FIELD("banners", m_TopBannerView), FIELD("boosts", m_boostView), FIELD("popups", m_popups),
               FIELD("nameEntry", m_nameEntry));

namespace {

std::string DescribeTownOffers() {
    std::string offers;
    for (const auto& unit : Player().UserTownUnits)
        offers += unit->CharacterCd + Engine::Format(":{0} ", static_cast<int32_t>(unit->Action));
    return offers;
}

bool IsProposedByOwnCharacter(int32_t facilityId) {
    return std::ranges::any_of(Player().UserCharacters, [facilityId](const auto& character) {
        return character->MainMaster && character->MainMaster->ProposalFacilityId == facilityId;
    });
}

} // namespace

void HomeView::InitializeFromService() {
    Engine::Clock::SetTimeScale(1); // the previous battle may have been sped up
    HomeContext::UiView()->InitUI();
    m_boostView->InitBoostView();
    DataManager::Instance().RemoveData(DataTransferKeys::RegistKeyForPrevQuestData);
    SoundManager::Instance()->PlayBgmWithLoad(Core::BgmType::Home);
    LoadBanners();
    StartRoutine(FinishHomeInit());
}

Engine::Routine HomeView::FinishHomeInit() {
    co_await m_town->Open(Player().UserTown->TownLevel, Player().UserFacilities);
    // Leaves time to read the loading window's hint, and for the previous screen to close.
    co_await Engine::Seconds(LoadingViewManager::Instance()->tipsWaitKeepTime());
    while (!LoadSceneHelper::Instance()->IsUnloadComplete()) co_await Engine::NextFrame();
    SetAllTapEvent(true);
    m_homeInitFinished = true;
    OpenArenaAfterBattle();
    LoadingViewManager::Instance()->CloseLoadingWindow(IfAlive([this] {
        if (Player().UserInfo->UserName.empty())
            AskForName();
        else
            m_greetings.Begin();
    }));
}

// A new player has no name yet.
void HomeView::AskForName() {
    constexpr float WindowClosingTime = 0.2f;
    m_popups->SetActive(true);
    const auto greet = [this] {
        if (Player().UserInfo->UserName.empty()) return; // the server has rejected it
        m_popups->SetActive(false);
        HomeContext::UiView()->RefreshProfile();
        m_greetings.Begin();
    };
    const auto nameSent = [this, greet] { CallLater(WindowClosingTime, greet); };
    const auto nameRefused = [this] { AskForName(); };
    m_nameEntry->OpenWindow(nameSent, nameRefused);
}

bool HomeView::IsAskingForName() const {
    return m_popups->IsActiveSelf();
}

void HomeView::OnEnabled() {
    if (!m_homeInitFinished) return;
    SetAllTapEvent(true);
    m_town->mapCameraTouchController->SetMapUnlockLevel(Player().UserTown->TownLevel);
    SoundManager::Instance()->PlayBgm(Core::BgmType::Home);
    LoadBanners();
    m_boostView->InitBoostView();
    UpdateSuggestionData();
    OpenArenaAfterBattle();
    m_greetings.Return();
}

// Reloads the townspeople's offers, which may have changed while another screen was open. Until the reply, no
// offer pops up.
void HomeView::UpdateSuggestionData() {
    m_areOffersKnown = false;
    Core::Library<TownManager>()->GetUserTownData(IfAlive([this, before = DescribeTownOffers()] {
        m_areOffersKnown = true;
        if (before != DescribeTownOffers())
            m_town->mapCharacterManager->SetMapCharacters(m_town->mapManager->GetGridManager());
        else
            m_town->mapCharacterManager->ShowOffersAgain();
    }));
}

void HomeView::OpenArenaAfterBattle() {
    const auto isBackFromArena =
        DataManager::Instance().GetDataOnce(DataTransferKeys::RegistKeyForBackFromArena);
    if (isBackFromArena.value_or(false)) MoveSceneHelper::Instance()->OpenArenaTopBackFromArena();
}

void HomeView::LoadBanners() {
    if (Player().IsFinishedTutorial())
        m_TopBannerView->LoadBanner(BannerView::BannerType::Home);
    else
        m_TopBannerView->CloseBanner();
}

void HomeView::SetButtonLock(bool isLock) {
    if (isLock)
        m_TopBannerView->CloseBanner();
    else
        m_TopBannerView->LoadBanner(BannerView::BannerType::Home);
    HomeContext::UiView()->SetButtonLock(isLock);
}

std::vector<Engine::Ptr<CoreManager::Town::UserTownUnitModel>> HomeView::GetTownUnits() const {
    return Player().UserTownUnits;
}

void HomeView::SetBefreFacility() {
    HomeContext::UiView()->People().SetBefreFacility();
}

void HomeView::AddPeople(const CoreManager::Town::TownCollectResultModel& collectResult,
                         const Town::MapCollectionViewModel&) {
    HomeContext::UiView()->People().AddPeople(collectResult);
    HomeContext::UiView()->UpdateHeaderUserParams();
}

void HomeView::BuildFacility(const Facility& facility, Callback callback) {
    m_facilityRoutine =
        StartRoutine(ShowFacility(facility, /*before=*/{}, /*isNew=*/true, std::move(callback)));
}
void HomeView::GrowFacility(const Facility& after, const Facility& before, Callback callback) {
    m_facilityRoutine = StartRoutine(ShowFacility(after, before, /*isNew=*/false, std::move(callback)));
}

// Calls back even if showing it fails, because the caller has to enable input again.
Engine::Routine HomeView::ShowFacility(Facility after, Facility before, bool isNew, Callback callback) {
    try {
        co_await VisitFacility(after, before, isNew);
    } catch (...) {
        Engine::LogException(this);
    }
    if (callback) callback();
}

// Moves the camera to the building, shows the change and then its details, and moves the camera back.
Engine::Routine HomeView::VisitFacility(Facility after, Facility before, bool isNew) {
    SetAllTapEvent(false);
    // Both belong to this screen, so they outlast the routine.
    Town::MapCameraTouchController& camera = *m_town->mapCameraTouchController;
    Town::MapMotionView& motions = *m_town->mapMotionView;
    const float originalZoom = camera.GetCamZoom();
    const Engine::Vector2 originalPosition = camera.GetCameraPosition();

    if (isNew)
        m_town->mapManager->CreateNewBuilding(after);
    else
        m_town->mapManager->UpdateBuilding(after);

    const auto x = static_cast<float>(after->X), y = static_cast<float>(after->Y);
    const auto cell = m_town->mapManager->GetGridManager()->GetGridHandlerByVectorIndex(x, y);
    if (cell) co_await Core::Finished([&](auto done) { camera.ZoomInTween(cell->GetGridPosition(), done); });

    if (isNew) {
        const std::string picture =
            Core::Library<TownManager>()->GetFacilityAssetName(after->FacilityId, /*isIcon=*/false);
        co_await Core::Finished([&](auto done) { motions.BuildingSuggest(picture, done); });
        co_await Engine::RealSeconds(0.5f);
    } else if (before) {
        co_await Core::Finished([&](auto done) { motions.BuildingLevelUpSuggest(*before, *after, done); });
    }

    co_await Core::Finished([&](auto done) {
        const auto closed = [this, done] {
            SetAllTapEvent(false); // the window needed input
            done();
        };
        m_townWindows->suggestFacilityResultWindowView->OpenSuggestFacilityInfoWindow(
            after, before, IsProposedByOwnCharacter(after->FacilityId), closed);
    });

    co_await Core::Finished([&](auto done) { camera.ZoomOutTween(originalZoom, originalPosition, done); });
    if (isNew) MoveSceneHelper::Instance()->Refresh(); // the new building may unlock a button
}

void HomeView::TownMapLevelUp(Callback callback) {
    SetAllTapEvent(false);
    const auto finish = [callback = std::move(callback)] {
        PlayTownMapLevelUpVoice();
        if (callback) callback();
    };
    const auto rebuildMap = [this](Callback done) {
        m_town->mapManager->TownMapLevelUp(Player().UserTown->TownLevel, std::move(done));
    };
    constexpr Engine::Vector2 MapCentre{};
    m_town->mapCameraTouchController->ZoomOutTween(
        MapCentre,
        IfAlive([this, finish, rebuildMap] { m_town->mapMotionView->TownMapLevelUp(finish, rebuildMap); }));
}

void HomeView::PlayTownMapLevelUpVoice() {
    constexpr int32_t TownHasGrown = 11, Answer = 5;
    SoundManager::Instance()->PlayDialogue(VoiceType::Cast4, TownHasGrown, VoiceType::Nimbet, Answer);
}

} // namespace Gui
