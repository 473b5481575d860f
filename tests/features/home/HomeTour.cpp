#include "scenes/MoveSceneHelper.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

const TourStop selectors([](Tourist& tourist) {
    tourist.Tap("Content/Quest");
    tourist.WaitFor("QuestSelector/Window/Main");
    tourist.Wait(1);
    tourist.Look("QuestSelector");
    tourist.TapAt({20, 400});
    tourist.WaitUntilGone("QuestSelector/Window");

    Gui::MoveSceneHelper::Instance()->OpenArenaTop(); // nobody has an arena so early
    tourist.WaitFor("ArenaSelector/Window");
    tourist.Wait(0.5f);
    tourist.Look("ArenaSelector");
    tourist.TapAt({20, 400});
    tourist.WaitUntilGone("ArenaSelector/Window");
});

} // namespace
} // namespace Play
