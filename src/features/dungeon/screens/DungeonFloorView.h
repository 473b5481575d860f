#pragma once

#include "features/dungeon/screens/DungeonStagePointHandler.h"

namespace Engine {
class OpacityGroup;
class Label;
} // namespace Engine
namespace Gui {
class MapNavigator;
}
namespace Gui::Quest {
class TargetpointController;
}

namespace Gui::Dungeon {

// A floor, from left to right: the path taken so far, and the squares to choose from next. It opens with the
// leader in the middle of the screen.
class DungeonFloorView : public Core::BaseBehaviour {
    COMPONENT(DungeonFloorView)
public:
    using Data = CoreManager::BattleContents::DungeonDataModel;
    using Square = DungeonStagePointHandler::Square;

    void OnCreated() override;
    void Initialize(const Data& dungeon, Callback ready); // shows it once its pictures are loaded
    void SetTargetPoint();                                // puts the leader on the current square
    void ResumeFromOpenCharacter();                       // back from the party selection without a battle
    void ResetActiveView();                               // hides the floor and removes its squares
    Quest::TargetpointController& Marker() const { return *targetPointController; } // has no caller yet

private:
    using Point = Engine::Ref<DungeonStagePointHandler>;

    void Open(const CoreManager::BattleContents::UserDungeonModel& run);
    void SetHeaderName(int32_t floor);
    void ShowProgress(const CoreManager::BattleContents::UserDungeonModel& run);
    void SetFloorPoint(const CoreManager::BattleContents::UserDungeonModel& run);
    void DrawPointLines();
    void SetFloorParentPosition();
    Point FindPoint(const Square& square) const;
    Point GetCurrentSquarePoint() const; // null when the run has no squares
    void SetAllStageButtonsEnable(bool isEnabled);

    void SelectSquare(const Square& square);
    void CallSelectSquare(const Square& square);
    void MoveNaviChara(const Square& square);
    void OnClickRetireButton();

    Engine::Ref<Engine::OpacityGroup> m_stageParentCanvasGroup;
    Engine::Ref<Engine::SceneObject> m_stageParent;
    Point m_pointRC; // the template for all squares
    Engine::Ref<Quest::TargetpointController> targetPointController;
    Engine::Ref<MapNavigator> naviCharacterController;
    Engine::Ref<Engine::Button> retireButton, hintButton;
    Engine::Ref<Engine::Label> floorText, progressText;
    std::vector<Point> m_stagePointHandlers; // the path taken, then the squares to choose from
    size_t m_pathLength = 0;                 // how many of them are on the path
};

} // namespace Gui::Dungeon
