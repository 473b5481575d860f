#include "features/friend/screens/FriendView.h"

#include "features/friend/records/ProfileModel.h"
#include "features/friend/screens/FriendConfirmView.h"
#include "features/friend/screens/FriendContext.h"
#include "features/friend/screens/FriendSearchView.h"
#include "features/friend/screens/FriendTopView.h"
#include "features/friend/screens/MockBattleDeckFormationView.h"
#include "features/friend/widgets/FriendActionsView.h"
#include "features/profile/widgets/ProfilePanelView.h"
#include "features/town/screens/FriendTownContext.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/FriendMessages.h"
#include "texts/ProfileMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

COMPONENT_TYPE(FriendView, Core::GameBaseView, FIELD("header", commonHeaderView), FIELD("top", friendTopView),
               FIELD("profile", friendProfileView), FIELD("actions", m_profileActions),
               FIELD("search", friendSearchView), FIELD("confirm", friendConfirmView),
               FIELD("practice", mockBattleDeckFormationView));

using Core::DataManager;
using Core::DataTransferKeys;
using CoreManager::Friend::FriendManager;

namespace {

// Makes the home screen reload the missions, as a greeting may complete one.
void CheckMissions() {
    DataManager::Instance().SetData(DataTransferKeys::RegistKeyForMissionCheck, true);
}

} // namespace

void FriendView::StartView() {
    m_profileActions->Greeted = CheckMissions;
    SetHeaderInfo(MessageConstants::Friend_Header);
}

void FriendView::InitializeFromService() {
    m_isInitFinished = true;
    OnEnabled();
    Core::Sound::SoundManager::Instance()->PlayBgmWithLoad(Core::BgmType::Home);
}

void FriendView::OnEnabled() {
    if (!m_isInitFinished) return;
    OpenFriendTop();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void FriendView::OpenFriendTop() {
    friendProfileView->Host().SetActive(false);
    friendSearchView->Host().SetActive(false);
    friendTopView->Host().SetActive(true);
    SetHeaderInfo(MessageConstants::Friend_Header);
    friendTopView->Open();
}

void FriendView::OpenFriendProfile(const Engine::Ptr<ProfileModel>& profile) {
    friendTopView->Host().SetActive(false);
    friendSearchView->CloseImmediately();
    friendProfileView->Host().SetActive(true);
    SetHeaderInfo(MessageConstants::LoadInfo_HEADER_TITLE, [this] { OpenFriendTop(); });
    friendProfileView->Show(*profile, FriendContext::AddUnloadList);
    m_profileActions->Show(profile);
}

void FriendView::SetHeaderInfo(const std::string& title, Callback returnAction) {
    if (!returnAction) returnAction = [] { FriendContext::Return(); };
    commonHeaderView->InitHeader(LoadSceneConst::FRIEND, title, std::move(returnAction));
}

void FriendView::ToTown(const FriendModel& friendModel) {
    const auto openTown = [](int32_t, const Engine::Ptr<ProfileModel>& profile) {
        if (!profile) {
            const auto goBack = [] { LoadingViewManager::Instance()->CloseLoadingWindow(); };
            return AlertPopupManager::Show(MessageConstants::FriendProfileError, {.Then = goBack});
        }
        DataManager::Instance().SetData(DataTransferKeys::KeyFriendTownProfile, profile);
        FriendTownContext::Open(MoveScenePoint::FriendTop);
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, [userCd = friendModel.UserCd, openTown] {
            Core::Library<FriendManager>()->GetProfile(userCd, openTown);
        });
}

void FriendView::Search(const std::string& displayId) {
    const auto showResult = [self = Engine::Ref(this)](int32_t, const Engine::Ptr<ProfileModel>& profile) {
        if (!profile)
            AlertPopupManager::Show(MessageConstants::FriendSearchError);
        else if (self)
            self->OpenFriendProfile(profile);
        LoadingViewManager::Instance()->CloseLoadingWindow();
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading,
        [displayId, showResult] { Core::Library<FriendManager>()->Search(displayId, showResult); });
}

void FriendView::OpenDeckFormation(const std::string& friendCd) {
    mockBattleDeckFormationView->Open(friendCd);
}

void FriendView::Greet(const std::vector<std::string>& userCds, const std::string& userName,
                       std::function<void(bool isDone)> callback) {
    friendConfirmView->Greet(userCds, userName, std::move(callback));
    CheckMissions();
}

} // namespace Gui
