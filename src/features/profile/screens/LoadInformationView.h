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

// What others see of the player, and the ways to change it: name, greeting and leader. Or another player,
// whose ProfileModel a friend's town has left under KeyFriendTownProfile, and what there is to do about them.
class LoadInformationView : public Core::GameBaseView {
    COMPONENT(LoadInformationView)
public:
    void InitiallizeFromService();

    // Without a way back of its own, the button leads back to where the player came from.
    void SetHeaderInfo(const std::string& title, Callback back = {});

    void OpenLoadInfomationTopView();
    void ApearNaviCharacterAndChangeIconNewLeader();

private:
    void ShowPlayer();
    void AddEventListener();
    void OnClickCharacterList();

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<ProfilePanelView> m_window;
    Engine::Ref<Engine::SceneObject> m_ownPart; // what only the own profile has
    Engine::Ref<FriendActionsView> m_friendPart;
    Engine::Ref<Engine::Label> m_nextExp;
    Engine::Ref<Engine::Image> m_gauge;
    Engine::Ref<Engine::Button> m_changeLeader, m_editMessageButton, m_changeNameButton;
    Engine::Ref<EditMessageView> m_editMessageView;
    Engine::Ref<ChangeNameView> m_changeNameView;
    Engine::Ref<LoadInformationCharacterListView> m_characterListView;
};

} // namespace Gui
