#pragma once

#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "framework/GameBaseView.h"
#include "scenes/LoadingViewManager.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Image;
class Picture;
} // namespace Engine
namespace Gui {
class CharacterMarch;
class CommonHeaderCanvasView;
} // namespace Gui
namespace Gui::Quest {
class QuestMaskView;
}

namespace Gui::Dungeon {

class DungeonDeckSettingView;
class DungeonEnterFloorSelectPopupView;
class DungeonFloorView;
class DungeonTopView;

// The labyrinth's pages: entrance, floor and party selection. Sends the player's choices to the server.
class DungeonView : public Core::GameBaseView {
    COMPONENT(DungeonView)
public:
    using Manager = CoreManager::BattleContents::DungeonManager;
    using Data = CoreManager::BattleContents::DungeonDataModel;
    using Square = Engine::Ptr<CoreManager::BattleContents::UserDungeonSquareModel>;
    using Characters = Manager::Characters;

    void InitializeFromService();
    void SetHeaderInfo(const std::string& title, Callback returnAction = {}); // no action: leaves the screen
    static Engine::Ptr<const Data> DungeonData();                             // as of the last reply
    void SetBackground(int32_t backgroundId);
    Quest::QuestMaskView& Mask() const { return *m_mask; } // has no caller yet

    void CallOpenDungeonTop();
    void CallOpenDungeonFloor();
    void OpenEnterFloorConfirmPopup(std::function<void(int32_t floor)> chosen);
    void CallEnterDungeon(int32_t floor);
    void CallRetireDungeon();
    void CallSelectSquare(const Square& square, Callback selected, Callback failed);
    void CallOpenConfirm(const Square& square); // opens the party selection
    void CallResumeSelectSquare();
    void CallStartBattle(const Square& square, const Characters& members);

private:
    void FinishedInitialize();
    void ShowHowToTips();
    void OpenFloorFinished();
    bool IsDungeonCleared() const; // whether the last square of the last floor is cleared
    // Sends a request behind a loading window. If it is refused, shows the reason and then runs `failed`.
    void SendRequest(std::function<void(Manager& dungeons, Manager::StatusCallback answer)> request,
                     Callback done, Callback failed = {},
                     LoadingWindowType window = LoadingWindowType::ApiRequestLoading);
    void ShowFailure(int32_t status);
    void Reload();

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<Engine::Image> m_ground;
    AssetSlot<Engine::Picture> m_background{*this};
    Engine::Ref<DungeonTopView> dungeonTopView;
    Engine::Ref<DungeonFloorView> dungeonFloorView;
    Engine::Ref<DungeonDeckSettingView> dungeonDeckSettingView;
    Engine::Ref<CharacterMarch> motionView;
    Engine::Ref<DungeonEnterFloorSelectPopupView> enterFloorSelectPopupView;
    Engine::Ref<Quest::QuestMaskView> m_mask;
};

} // namespace Gui::Dungeon
