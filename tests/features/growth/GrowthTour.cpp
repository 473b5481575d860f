#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

using Gui::Barrack::BarrackContext;

void BackHome(Tourist& tourist) {
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
}

void VisitLevels(Tourist& tourist) {
    BarrackContext::OpenPage(Gui::MoveScenePoint::Home, [] { BarrackContext::View().OpenLevelupListView(); });
    tourist.WaitFor("LevelupList/Left");
    tourist.Wait(1);
    tourist.Look("LevelupList");
    tourist.Tap("LevelupList/Left/Slide/Characters/View/Content/0/2");
    tourist.Wait(1);
    tourist.Look("LevelupChosen");
    tourist.Tap("Preview/Single");
    tourist.WaitFor("SingleLevelup/Left");
    tourist.Wait(1);
    for (int level = 0; level < 4; ++level) {
        tourist.Tap("SingleLevelup/Right/Slide/Level/Plus");
        tourist.Wait(0.1f);
    }
    tourist.Look("SingleLevelup");
    tourist.Tap("SingleLevelup/Right/Slide/Levelup");
    tourist.Wait(0.5f);
    tourist.Tap("Buttons/Yes");
    tourist.WaitFor("Motion/Window", 10);
    tourist.Wait(1.5f);
    tourist.Look("LevelupMotion");
    tourist.TapAt({100, 100});
    tourist.WaitUntilGone("Motion/Window");
    tourist.Wait(0.5f);
    tourist.Look("SingleLevelupDone");
    tourist.Tap("Header/Return");
    tourist.WaitFor("LevelupList/Left");
    tourist.Wait(0.5f);

    tourist.Tap("Preview/Several");
    tourist.Wait(1);
    tourist.Tap("LevelupList/Left/Slide/Characters/View/Content/2/3"); // cheap enough for a new player
    tourist.Wait(0.5f);
    tourist.Look("LevelupSeveral");
    tourist.Tap("Status/Apply");
    tourist.Wait(0.5f);
    tourist.Tap("Buttons/Yes");
    tourist.WaitFor("Motion/Window", 10);
    tourist.Wait(1.3f);
    tourist.Look("LevelupSeveralMotion");
    tourist.WaitFor("確認", 10);
    tourist.Tap("確認");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    tourist.Wait(1);
    BackHome(tourist);
}

void VisitAwakenings(Tourist& tourist) {
    BarrackContext::OpenPage(Gui::MoveScenePoint::Home,
                             [] { BarrackContext::View().OpenEvolutionListView(); });
    tourist.WaitFor("EvolutionList/Left");
    tourist.Wait(1);
    tourist.Tap("EvolutionList/Left/Slide/Characters/View/Content/0/2");
    tourist.Wait(1);
    tourist.Look("EvolutionList");
    tourist.Tap("Panel/Select");
    tourist.WaitFor("Evolution/Left");
    tourist.Wait(1);
    tourist.Look("EvolutionHelp"); // the first time only
    tourist.Tap("Viewer/Window/Close");
    tourist.Wait(0.5f);
    tourist.Look("Evolution");
    tourist.Tap("Evolution/Right/Slide/Materials/1");
    tourist.WaitFor("入手方法");
    tourist.Wait(0.6f);
    tourist.Look("EvolutionSources");
    tourist.Tap("Sources/Window/Close");
    tourist.WaitUntilGone("入手方法");
    tourist.Wait(0.5f);
    tourist.Tap("Evolution/Right/Slide/Promote");
    tourist.WaitFor("EvolutionConfirm/Window");
    tourist.Wait(0.6f);
    tourist.Look("EvolutionConfirm");
    tourist.Tap("EvolutionConfirm/Window/Ok");
    tourist.WaitFor("Motion/Window", 10);
    tourist.Wait(0.5f);
    tourist.Look("EvolutionMotionBefore");
    tourist.Wait(2.5f);
    tourist.Look("EvolutionMotion");
    tourist.TapAt({100, 100});
    tourist.WaitUntilGone("Motion/Window");
    tourist.Wait(0.5f);
    tourist.Look("EvolutionDone");
    tourist.Tap("Header/Return");
    tourist.WaitFor("EvolutionList/Left");
    tourist.Wait(0.5f);
    BackHome(tourist);
}

const TourStop levels(VisitLevels), awakenings(VisitAwakenings);

} // namespace
} // namespace Play
