#include "features/barrack/preview/CharacterPreviewContext.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

// Previews a character that the player doesn't own, from home and back.
const TourStop preview([](Tourist& tourist) {
    Gui::Barrack::CharacterPreviewContext::OpenCharacterPreview(Gui::MoveScenePoint::Home, 103, 0);
    tourist.WaitFor("キャラ詳細");
    tourist.Wait(1);
    tourist.Look("PreviewSkills");
    tourist.Tap("Name/OpenWords");
    tourist.Wait(1);
    tourist.Look("PreviewWords");
    tourist.Tap("Words/Window/Close");
    tourist.Wait(1);
    for (const char* page : {"PreviewProposals", "PreviewReleased"}) {
        tourist.Tap("Strip/Next");
        tourist.Wait(0.6f);
        tourist.Look(page);
    }
    tourist.Tap("Strip/Next");
    tourist.Wait(0.6f);
    tourist.WaitFor("Skill/Skill/Open/Name");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace
} // namespace Play
