#include "features/home/screens/HomeView.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/friend/FriendManager.h"
#include "features/friend/screens/FriendContext.h"
#include "features/home/screens/HomeContext.h"
#include "features/item/screens/ItemContext.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/MoveSceneHelper.h"
#include "startup/title/InputUserNameView.h"
#include "ui/sound/SoundManager.h"

namespace Gui {

using Core::SeType;
using Core::Sound::SoundManager;

COMPONENT_TYPE(HomeView, Core::GameBaseView, FIELD("back", m_backButton), FIELD("name", m_name),
               FIELD("profile", m_profileButton), FIELD("rank", m_rank), FIELD("leader", m_leader),
               FIELD("friends", m_FriendButton), FIELD("items", m_itemButton),
               FIELD("friendBadge", m_FriendBalloon), FIELD("popups", m_popups),
               FIELD("nameEntry", m_nameEntry));

// At first, and whenever the player comes back from another screen.
void HomeView::OnEnabled() {
    const auto user = Core::Library<CoreManager::User::UserManager>();
    if (!user || !user->GetPlayer().UserInfo) return;
    m_name->SetText(user->GetPlayer().UserInfo->UserName);
    m_rank->SetText("Lv." + std::to_string(user->GetPlayer().UserInfo->Level));
    m_leader->ShowLeader(HomeContext::AddUnloadList);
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
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

// A new player has no name yet.
void HomeView::AskForName() {
    m_popups->SetActive(true);
    m_nameEntry->OpenWindow([this] { CallLater(0.2f, [this] { m_popups->SetActive(false); }); });
}

} // namespace Gui
