#pragma once

#include "features/town/map/TownScreen.h"
#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {

class InputUserNameView;

// The place that the player comes home to: the town.
class HomeView : public Core::GameBaseView, public Town::TownScreen {
    COMPONENT(HomeView)
public:
    using Callback = Core::BaseBehaviour::Callback;

    void StartView() override;
    void OnEnabled() override;

    // The town's questions
    std::vector<Engine::Ptr<CoreManager::Town::UserTownUnitModel>> GetTownUnits() const override;
    void AddUnloadList(const std::string& bundleName) override;
    Engine::Ref<Town::TownMap> GetTownMap() const override;
    Engine::Ref<Town::TownWindows> GetTownWindows() const override;
    void SetAllTapEvent(bool isActive) override;
    void AddPeople(const CoreManager::Town::TownCollectResultModel& result,
                   const Town::MapCollectionViewModel& people) override;
    void BuildFacility(const Facility& facility, Callback completion) override;
    void GrowFacility(const Facility& after, const Facility& before, Callback completion) override;
    void TownMapLevelUp(Callback completion) override;

    bool m_isTutorialOverLoginBonus = false; // until the bonus after the tutorial is taken, nobody leaves

private:
    void AskForName();
    Engine::Routine OpenTown();

    Engine::Ref<Town::TownMap> m_town;
    Engine::Ref<Town::TownWindows> m_townWindows;

    Engine::Ref<Engine::Button> m_backButton, m_profileButton, m_FriendButton, m_itemButton;
    Engine::Ref<Engine::SceneObject> m_FriendBalloon; // while somebody asks to be a friend
    Engine::Ref<Engine::Label> m_name, m_rank;
    Engine::Ref<Engine::SceneObject> m_popups;
    Engine::Ref<InputUserNameView> m_nameEntry;
};

} // namespace Gui
