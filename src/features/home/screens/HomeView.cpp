#include "features/home/screens/HomeView.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/friend/FriendManager.h"
#include "features/friend/screens/FriendContext.h"
#include "features/home/screens/HomeContext.h"
#include "features/item/screens/ItemContext.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "features/town/map/TownMap.h"
#include "features/town/records/TownResults.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/screens/windows/TownWindows.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/MoveSceneHelper.h"
#include "startup/title/InputUserNameView.h"
#include "ui/EventSystemUtils.h"
#include "ui/sound/SoundManager.h"

namespace Gui {

using Core::SeType;
using Core::Sound::SoundManager;

COMPONENT_TYPE(HomeView, Core::GameBaseView, FIELD("back", m_backButton), FIELD("name", m_name),
               FIELD("profile", m_profileButton), FIELD("rank", m_rank), FIELD("town", m_town),
               FIELD("windows", m_townWindows), FIELD("friends", m_FriendButton),
               FIELD("items", m_itemButton), FIELD("friendBadge", m_FriendBalloon), FIELD("popups", m_popups),
               FIELD("nameEntry", m_nameEntry));

// At first, and whenever the player comes back from another screen.
void HomeView::OnEnabled() {
    const auto user = Core::Library<CoreManager::User::UserManager>();
    if (!user || !user->GetPlayer().UserInfo) return;
    m_name->SetText(user->GetPlayer().UserInfo->UserName);
    m_rank->SetText("Lv." + std::to_string(user->GetPlayer().UserInfo->Level));
    m_FriendBalloon->SetActive(Core::Library<CoreManager::Friend::FriendManager>()->IsUnapprovedUsers());
}

void HomeView::StartView() {
    const auto user = Core::Library<CoreManager::User::UserManager>();
    if (user && user->GetPlayer().UserInfo && user->GetPlayer().UserInfo->UserName.empty()) AskForName();
    Listen(m_profileButton, [] { LoadInformationContext::Open(MoveScenePoint::Home); });
    Listen(m_FriendButton, [] { FriendContext::Open(MoveScenePoint::Home); });
    Listen(m_itemButton, [] { Item::ItemContext::Open(MoveScenePoint::Home); });
    Listen(
        m_backButton, [] { LoadSceneHelper::ReturnToTitle(); }, SeType::Cancel);
    SoundManager::Instance()->LoadOutGameSoundData(
        [] { SoundManager::Instance()->PlayBgm(Core::BgmType::Home); });
    MoveSceneHelper::Instance()->Initialize();
    StartRoutine(OpenTown());
}

Engine::Routine HomeView::OpenTown() {
    const auto& player = Core::Library<CoreManager::User::UserManager>()->GetPlayer();
    if (player.UserTown) co_await m_town->Open(player.UserTown->TownLevel, player.UserFacilities);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

std::vector<Engine::Ptr<CoreManager::Town::UserTownUnitModel>> HomeView::GetTownUnits() const {
    return Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserTownUnits;
}
void HomeView::AddUnloadList(const std::string& bundleName) {
    HomeContext::AddUnloadList(bundleName);
}
Engine::Ref<Town::TownMap> HomeView::GetTownMap() const {
    return m_town;
}
Engine::Ref<Town::TownWindows> HomeView::GetTownWindows() const {
    return m_townWindows;
}

void HomeView::SetAllTapEvent(bool isActive) {
    EventSystemUtils::Instance()->SetEventSystem(isActive);
    m_town->mapCameraTouchController->ActiveTouchInput(isActive);
}

void HomeView::AddPeople(const CoreManager::Town::TownCollectResultModel& result,
                         const Town::MapCollectionViewModel&) {
    for (const Facility& facility : result.AddFacilities) m_town->mapManager->CreateNewBuilding(facility);
    result.AddTownLevel > 0 ? TownMapLevelUp([this] { SetAllTapEvent(true); }) : SetAllTapEvent(true);
}
void HomeView::BuildFacility(const Facility& facility, Callback completion) {
    m_town->mapManager->CreateNewBuilding(facility);
    completion();
}
void HomeView::GrowFacility(const Facility& after, const Facility&, Callback completion) {
    m_town->mapManager->UpdateBuilding(after);
    completion();
}
void HomeView::TownMapLevelUp(Callback completion) {
    m_town->mapManager->TownMapLevelUp(
        Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserTown->TownLevel,
        std::move(completion));
}

// A new player has no name yet.
void HomeView::AskForName() {
    m_popups->SetActive(true);
    m_nameEntry->OpenWindow([this] { CallLater(0.2f, [this] { m_popups->SetActive(false); }); },
                            [this] { AskForName(); });
}

} // namespace Gui
