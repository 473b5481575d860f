#include "features/dungeon/screens/DungeonContext.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

// Down to the first square, into the battle there, and out again.
const TourStop labyrinth([](Tourist& tourist) {
    Gui::Dungeon::DungeonContext::Open(MoveScenePoint::Home); // nobody has an arena so early
    tourist.WaitFor("Dungeon/Top");
    tourist.Wait(1.5f);
    if (tourist.Sees("Tips/Window/Close")) tourist.Tap("Tips/Window/Close");
    tourist.Wait(1);
    tourist.Look("Dungeon");
    if (tourist.Sees("探検を続ける")) {
        tourist.Tap("探検を続ける");
    } else {
        tourist.Tap("入場する");
        tourist.WaitFor("階層をえらぶ");
        tourist.Wait(0.5f);
        tourist.Look("DungeonFloorSelect");
        tourist.Tap("決定");
    }
    tourist.Tap("はい");
    tourist.WaitFor("帰還する");
    tourist.Wait(1.5f);
    tourist.Look("DungeonFloor");
});

} // namespace
} // namespace Play
