#pragma once

#include "features/friend/FriendManager.h"
#include "framework/GameBaseView.h"

namespace Gui {

class CommonHeaderCanvasView;
class FriendActionsView;
class FriendConfirmView;
class FriendSearchView;
class FriendTopView;
class MockBattleDeckFormationView;
class ProfilePanelView;

// The pages of the friend screen: the lists, the search, and the profile of the player found.
class FriendView : public Core::GameBaseView {
    COMPONENT(FriendView)
public:
    using FriendModel = CoreManager::Friend::FriendModel;
    using ProfileModel = CoreManager::Friend::ProfileModel;

    void StartView() override; // the header's buttons work even if the lists fail to load
    void InitializeFromService();
    void OnEnabled() override; // back from a friend's town

    void OpenFriendTop();
    void OpenFriendProfile(const Engine::Ptr<ProfileModel>& profile);
    void ToTown(const FriendModel& friendModel);
    void Search(const std::string& displayId);
    void OpenDeckFormation(const std::string& friendCd); // to practise against a friend

    FriendConfirmView& Confirm() const { return *friendConfirmView; }
    // Like Confirm().Greet(), but also makes the home screen reload the missions.
    void Greet(const std::vector<std::string>& userCds, const std::string& userName,
               std::function<void(bool isDone)> callback);

private:
    void SetHeaderInfo(const std::string& title, Callback returnAction = {}); // returns home by default

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<FriendTopView> friendTopView;
    Engine::Ref<ProfilePanelView> friendProfileView;
    Engine::Ref<FriendActionsView> m_profileActions;
    Engine::Ref<FriendSearchView> friendSearchView;
    Engine::Ref<FriendConfirmView> friendConfirmView;
    Engine::Ref<MockBattleDeckFormationView> mockBattleDeckFormationView;
    bool m_isInitFinished = false;
};

} // namespace Gui
