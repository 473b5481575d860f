#pragma once

#include "features/town/widgets/map/TownScreen.h"
#include "framework/GameBaseView.h"
#include "ui/AssetSlot.h"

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

// Another player's town as a visitor sees it: its owner, its population and the characters that walk around.
// Nothing can be collected or changed.
class FriendTownView : public Core::GameBaseView, public Town::TownScreen {
    COMPONENT(FriendTownView)
public:
    using Callback = Core::BaseBehaviour::Callback;

    void InitializeFromService();

    bool IsFriendTown() const override { return true; }
    std::vector<Engine::Ptr<CoreManager::Town::UserTownUnitModel>> GetTownUnits() const override;
    Engine::Ref<Town::TownMap> GetTownMap() const override;
    Engine::Ref<Town::TownWindows> GetTownWindows() const override;

    void OnEnabled() override; // on returning from the friend's profile

private:
    void UpdateHeaderUserParams();
    void OpenProfile();
    Engine::Routine OpenTown();

    Engine::Ref<Town::TownMap> m_town;
    Engine::Ref<Town::TownWindows> m_townWindows;
    Engine::Ref<Engine::Image> m_mainCharaIcon, m_peopleGauge;
    Engine::Ref<Engine::Label> m_playerName, m_playerLevel, m_peopleValue;
    Engine::Ref<Engine::Button> m_mainCharaProfileButton, m_profileButton, m_backButton;
    Engine::Ptr<CoreManager::Friend::ProfileModel> m_friendProfileModel;
    AssetSlot<Engine::Picture> m_face{*this};
};

} // namespace Gui
