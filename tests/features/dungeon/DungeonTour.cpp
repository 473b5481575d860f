#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/dungeon/screens/DungeonContext.h"
#include "framework/LibraryManager.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

// Enters the labyrinth, fights on its first square, and leaves again.
const TourStop labyrinth([](Tourist& tourist) {
    Gui::Dungeon::DungeonContext::Open(Gui::MoveScenePoint::Home); // there is no arena to tap yet
    tourist.WaitFor("Dungeon/Top");
    tourist.Wait(1.5f);
    if (tourist.Sees("Viewer/Window/Close")) tourist.Tap("Viewer/Window/Close");
    tourist.Wait(1);
    tourist.Look("Dungeon");
    tourist.Tap("Top/Mission");
    tourist.WaitFor("地下迷宮の戦いに3回勝つ");
    tourist.Wait(0.5f);
    tourist.Look("DungeonMissions");
    tourist.Tap("Mission/Header/Return");
    tourist.WaitFor("Dungeon/Top");
    tourist.Wait(0.5f);
    tourist.Tap("Top/Exchange");
    tourist.WaitForScene("Exchange");
    tourist.Wait(1);
    tourist.Tap("Exchange/Header/Return");
    tourist.WaitFor("Dungeon/Top");
    if (tourist.Sees("探検を続ける")) {
        tourist.Tap("探検を続ける");
    } else {
        tourist.Tap("入場する");
        tourist.WaitFor("階層を選ぶ");
        tourist.Wait(0.5f);
        tourist.Look("DungeonFloorSelect");
        tourist.Tap("決定");
    }
    tourist.Tap("はい");
    tourist.WaitFor("帰還する");
    tourist.Wait(1.5f);
    tourist.Look("DungeonFloor");

    const auto& run =
        *Core::Library<CoreManager::BattleContents::DungeonManager>()->GetDungeonData()->UserDungeon;
    if (const auto& squares = run.SelectableSquares; !squares.empty()) {
        const std::string square =
            std::to_string(squares[0]->SquareNum) + '-' + std::to_string(squares[0]->Position);
        tourist.Tap("Squares/" + square + "/Touch");
        if (squares.size() > 1) {
            tourist.WaitFor("はい");
            tourist.Wait(0.5f);
            tourist.Look("DungeonChoice");
            tourist.Tap("はい");
        }
    } else {
        tourist.Tap(std::to_string(run.Squares.back()->SquareNum) + "-" +
                    std::to_string(run.Squares.back()->Position) + "/Touch");
    }
    tourist.WaitFor("出撃");
    tourist.Wait(1);
    for (const char* place : {"Content/0/1", "Content/0/2", "Content/0/3"}) {
        tourist.Tap(place);
        tourist.Tap(place);
    }
    tourist.Wait(0.5f);
    tourist.Look("DungeonDeck");
    tourist.Tap("出撃");

    Battles fights(tourist);
    tourist.WaitForScene("BattlePlay");
    for (int i = 0; i < 120 && !tourist.Sees("ItemListPopup/Frame/Confirm"); ++i) {
        if (Gui::Battle::BattlePlayBaseView::BattlePlayStatus == Gui::Battle::BattleState::InBattle)
            fights.WeakenEnemies();
        tourist.Wait(1);
    }
    tourist.Wait(2);
    tourist.Look("DungeonSpoils");
    tourist.Tap("ItemListPopup/Frame/Confirm");
    tourist.Tap("CharacterListPopup/Frame/Confirm");
    tourist.WaitForScene("Dungeon");
    tourist.WaitFor("帰還する");
    tourist.Wait(1.5f);
    tourist.Look("DungeonNextStep");
    tourist.Tap("Header/Return");
    tourist.WaitFor("探検を続ける");
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
});

} // namespace
} // namespace Play
