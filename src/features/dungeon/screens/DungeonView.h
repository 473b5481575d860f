#pragma once

#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "framework/GameBaseView.h"
#include "scenes/LoadingViewManager.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Image;
class Picture;
} // namespace Engine
namespace Gui {
class CharacterMarch;
class CommonHeaderCanvasView;
} // namespace Gui

namespace Gui::Dungeon {

class DungeonDeckSettingView;
class DungeonEnterFloorSelectPopupView;
class DungeonFloorView;
class DungeonTopView;

// The entrance, a floor, and the deck for a square of it. What the player decides goes to the server from
// here.
class DungeonView : public Core::GameBaseView {
    COMPONENT(DungeonView)
public:
    using Manager = CoreManager::BattleContents::DungeonManager;
    using Data = CoreManager::BattleContents::DungeonDataModel;
    using Square = Engine::Ptr<CoreManager::BattleContents::UserDungeonSquareModel>;
    using Characters = Manager::Characters;

    void InitializeFromService();
    void SetHeaderInfo(const std::string& title, Callback returnAction = {}); // none: out of the screen
    static Engine::Ptr<const Data> DungeonData();                             // as the last reply told of it

    void CallOpenDungeonTop();
    void CallOpenDungeonFloor();
    void OpenEnterFloorConfirmPopup(std::function<void(int32_t floor)> chosen);
    void CallEnterDungeon(int32_t floor);
    void CallRetireDungeon();
    void CallSelectSquare(const Square& square, Callback selected, Callback failed);
    void CallOpenConfirm(const Square& square); // who goes there?
    void CallResumeSelectSquare();
    void CallStartBattle(const Square& square, const Characters& members);

private:
    void FinishedInitialize();
    void ShowHowToTips();
    void OpenFloorFinished();
    bool IsDungeonCleared() const; // nothing is left to do but to go home
    // Behind a loading window. What speaks against it is told, and then "failed" runs.
    void Ask(std::function<void(Manager& dungeons, Manager::StatusCallback answer)> request, Callback done,
             Callback failed = {}, LoadingWindowType window = LoadingWindowType::ApiRequestLoading);
    void TellFailure(int32_t status);
    void LookAgain();

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<Engine::Image> m_ground;
    AssetPlace<Engine::Picture> m_background{*this};
    Engine::Ref<DungeonTopView> dungeonTopView;
    Engine::Ref<DungeonFloorView> dungeonFloorView;
    Engine::Ref<DungeonDeckSettingView> dungeonDeckSettingView;
    Engine::Ref<CharacterMarch> motionView;
    Engine::Ref<DungeonEnterFloorSelectPopupView> enterFloorSelectPopupView;
};

} // namespace Gui::Dungeon
