#pragma once

#include "ui/AssetPlace.h"
#include "framework/GameBaseView.h"

namespace CoreManager::Friend {
struct ProfileModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

class StandingCharacter;

// Another player's town: whose it is, how many live there, and the leader, who keeps the visitor company.
class FriendTownView : public Core::GameBaseView {
    COMPONENT(FriendTownView)
public:
    void InitializeFromService();

private:
    void UpdateHeaderUserParams();
    void OpenProfile();

    Engine::Ref<StandingCharacter> m_leader;
    Engine::Ref<Engine::Image> m_mainCharaIcon, m_peopleGauge;
    Engine::Ref<Engine::Label> m_playerName, m_playerLevel, m_peopleValue;
    Engine::Ref<Engine::Button> m_mainCharaProfileButton, m_profileButton, m_backButton;
    Engine::Ptr<CoreManager::Friend::ProfileModel> m_friendProfileModel;
    AssetPlace<Engine::Picture> m_face{*this};
};

} // namespace Gui
