#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class Image;
class Label;
} // namespace Engine

namespace Gui {

class ChangeNameView;
class CommonHeaderCanvasView;
class EditMessageView;
class FriendActionsView;
class LoadInformationCharacterListView;
class ProfilePanelView;

// Shows the player's profile, with buttons to change the name, greeting and leader. If a friend's town has
// left a ProfileModel under KeyFriendTownProfile, shows that player instead, with the actions for friends.
class LoadInformationView : public Core::GameBaseView {
    COMPONENT(LoadInformationView)
public:
    void InitiallizeFromService();

    // Without a callback, the back button returns to the previous screen.
    void SetHeaderInfo(const std::string& title, Callback back = {});

    void OpenLoadInfomationTopView();
    void ApearNaviCharacterAndChangeIconNewLeader();

private:
    void ShowPlayer();
    void AddEventListener();
    void OnClickCharacterList();

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<ProfilePanelView> m_window;
    Engine::Ref<Engine::SceneObject> m_ownPart; // only in the player's own profile
    Engine::Ref<FriendActionsView> m_friendPart;
    Engine::Ref<Engine::Label> m_nextExp;
    Engine::Ref<Engine::Image> m_gauge;
    Engine::Ref<Engine::Button> m_changeLeader, m_editMessageButton, m_changeNameButton;
    Engine::Ref<EditMessageView> m_editMessageView;
    Engine::Ref<ChangeNameView> m_changeNameView;
    Engine::Ref<LoadInformationCharacterListView> m_characterListView;
};

} // namespace Gui
