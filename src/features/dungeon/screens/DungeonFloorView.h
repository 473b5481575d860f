#pragma once

#include "features/dungeon/screens/DungeonStagePointHandler.h"

namespace Engine {
class OpacityGroup;
class Label;
} // namespace Engine
namespace Gui {
class MapNavigator;
}

namespace Gui::Dungeon {

// A floor, from left to right: the way that the player has gone, and the squares of the next step. It opens
// with the leader in the middle of the screen.
class DungeonFloorView : public Core::BaseBehaviour {
    COMPONENT(DungeonFloorView)
public:
    using Data = CoreManager::BattleContents::DungeonDataModel;
    using Square = DungeonStagePointHandler::Square;

    void OnCreated() override;
    void Initialize(const Data& dungeon, Callback ready); // shows it when its pictures are there
    void SetTargetPoint();                                // the leader comes to where the player stands
    void ResumeFromOpenCharacter();                       // no battle after all
    void ResetActiveView();                               // away with the floor

private:
    using Point = Engine::Ref<DungeonStagePointHandler>;

    void Open(const CoreManager::BattleContents::UserDungeonModel& run);
    void SetHeaderName(int32_t floor);
    void ShowProgress(const CoreManager::BattleContents::UserDungeonModel& run);
    void SetFloorPoint(const CoreManager::BattleContents::UserDungeonModel& run);
    void DrawPointLines();
    void SetFloorParentPosition();
    Point FindPoint(const Square& square) const;
    Point GetCurrentSquarePoint() const; // missing when the run has no squares
    void SetAllStageButtonsEnable(bool isEnabled);

    void SelectSquare(const Square& square);
    void CallSelectSquare(const Square& square);
    void MoveNaviChara(const Square& square);
    void OnClickRetireButton();

    Engine::Ref<Engine::OpacityGroup> m_stageParentCanvasGroup;
    Engine::Ref<Engine::SceneObject> m_stageParent;
    Point m_pointRC; // of which the others are copies
    Engine::Ref<MapNavigator> naviCharacterController;
    Engine::Ref<Engine::Button> retireButton, hintButton;
    Engine::Ref<Engine::Label> floorText, progressText;
    std::vector<Point> m_stagePointHandlers; // the way so far, then the squares to choose from
    size_t m_way = 0;                        // how many of them are the way
};

} // namespace Gui::Dungeon
