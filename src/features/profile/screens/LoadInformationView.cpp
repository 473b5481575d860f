#include "features/profile/screens/LoadInformationView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/friend/records/ProfileModel.h"
#include "features/friend/widgets/FriendActionsView.h"
#include "features/profile/screens/LoadInformationCharacterListView.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "features/profile/widgets/ProfilePanelView.h"
#include "features/profile/widgets/ProfileTextView.h"
#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "player/LevelProgress.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/ProfileMessages.h"

namespace Gui {

using CoreManager::Friend::ProfileModel;
using CoreManager::User::Player;
using CoreManager::User::PlayerModel;

COMPONENT_TYPE(LoadInformationView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("top", m_window), FIELD("own", m_ownPart), FIELD("friend", m_friendPart),
               FIELD("next", m_nextExp), FIELD("gauge", m_gauge), FIELD("changeLeader", m_changeLeader),
               FIELD("editMessage", m_editMessageButton), FIELD("changeName", m_changeNameButton),
               FIELD("messageEditor", m_editMessageView), FIELD("nameEditor", m_changeNameView),
               FIELD("leaders", m_characterListView));

namespace {

int32_t LeaderId() {
    return Core::Library<CoreManager::Character::CharacterManager>()->GetUserLeaderCharacterId();
}

} // namespace

void LoadInformationView::InitiallizeFromService() {
    const auto visited =
        Core::DataManager::Instance().GetDataOnce(Core::DataTransferKeys::KeyFriendTownProfile);
    m_ownPart->SetActive(!visited);
    m_friendPart->Host().SetActive(static_cast<bool>(visited));
    if (visited) {
        m_window->Show(*visited, LoadInformationContext::AddUnloadList);
        m_friendPart->Show(visited);
    } else {
        ShowPlayer();
    }
    SetHeaderInfo(MessageConstants::LoadInfo_HEADER_TITLE);
    AddEventListener();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void LoadInformationView::ShowPlayer() {
    const PlayerModel& player = Player();
    const CoreManager::User::UserInfoModel& info = *player.UserInfo;
    const ProfileModel profile{.UserCd = info.UserCd,
                               .DisplayId = info.DisplayId,
                               .UserRank = info.Level,
                               .LeaderCharacterId = LeaderId(),
                               .UserName = info.UserName,
                               .Message = info.Message,
                               .CharacterCount = static_cast<int32_t>(player.UserCharacters.size()),
                               .EquipmentCount = static_cast<int32_t>(player.UserEquipments.size()),
                               .Town = player.UserTown,
                               .Facilities = player.UserFacilities};
    m_window->Show(profile, LoadInformationContext::AddUnloadList);
    const auto progress = CoreManager::User::LevelProgress::Of(info);
    m_nextExp->SetText(Engine::Format("Next {0}", progress.Missing));
    m_gauge->SetFill(progress.Fraction);
}

void LoadInformationView::ApearNaviCharacterAndChangeIconNewLeader() {
    m_window->ShowLeader(LeaderId(), LoadInformationContext::AddUnloadList);
}

void LoadInformationView::SetHeaderInfo(const std::string& title, Callback back) {
    if (!back) back = [] { LoadInformationContext::Return(); };
    m_commonHeaderView->InitHeader(LoadSceneConst::LOAD_INFORMATION, title, std::move(back));
}

void LoadInformationView::AddEventListener() {
    Listen(m_changeLeader, [this] { OnClickCharacterList(); });
    Listen(m_editMessageButton, [this] { m_editMessageView->OpenWindow(Player().UserInfo->Message); });
    Listen(m_changeNameButton, [this] { m_changeNameView->OpenWindow(Player().UserInfo->UserName); });
}

void LoadInformationView::OnClickCharacterList() {
    ClosePopupWindow(m_window->Host(), [this] {
        m_window->Host().SetActive(false);
        // A frame later, or the new header's fade would still show this window. Taps don't count until then.
        CallLater(0, [this, input = InputLock::Take()] { m_characterListView->OpenCharacterListView(); });
    });
}

void LoadInformationView::OpenLoadInfomationTopView() {
    OpenPopupWindow(m_window->Host());
    SetHeaderInfo(MessageConstants::LoadInfo_HEADER_TITLE);
}

} // namespace Gui
