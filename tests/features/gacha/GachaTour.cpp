#include "features/gacha/screens/GachaContext.h"
#include "features/gacha/screens/draw/GachaPlayContext.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

using CoreManager::Gacha::GachaResultStatus;
using CoreManager::Gacha::GachaUtils;
using Gui::Gacha::GachaContext;

void VisitMenu(Tourist& tourist) {
    GachaContext::Open(Gui::MoveScenePoint::Home);
    tourist.WaitFor("Gacha/Top/Page", 20);
    tourist.Wait(1.5f);
    tourist.Look("Gacha");
    tourist.Tap("Page/Lineup");
    tourist.WaitFor("Lineup/Window/Close");
    tourist.Wait(1);
    tourist.Look("GachaLineup");
    tourist.Tap("Tabs/Notes");
    tourist.Wait(0.2f);
    tourist.Look("GachaNotes");
    tourist.Tap("Lineup/Window/Close");
    tourist.WaitUntilGone("Lineup/Window/Close");
    tourist.Tap("Page/Characters");
    tourist.WaitFor("CharacterDetail/Window/Close");
    tourist.Wait(0.5f);
    tourist.Look("GachaCharacter");
    tourist.Tap("CharacterDetail/Window/Close");
    tourist.WaitUntilGone("CharacterDetail/Window/Close");
    int place = 0;
    for (const char* page : {"GachaSteps", "GachaPlain", "GachaTickets", "GachaPoints", "GachaMedals"}) {
        tourist.Tap("View/Content/" + std::to_string(++place) + "/Picture");
        tourist.Wait(1);
        tourist.Look(page);
    }
}

// Shows a draw without paying for it, as the other stops need the player unchanged.
void VisitStageAndCards(Tourist& tourist) {
    const auto result = Engine::MakePtr<Gui::Gacha::UIGachaResultModel>();
    for (const auto& character : CoreManager::User::Player().UserCharacters) {
        if (result->Results.size() == 10) break;
        const bool isNew = result->Results.size() % 3 == 0;
        result->Results.push_back(GachaUtils::CreateGachaResultData(
            character, 0, isNew ? GachaResultStatus::NEW : GachaResultStatus::EXCEED_LIMIT));
    }
    Gui::Gacha::GachaPlayContext::Open(result);
    tourist.WaitFor("Stage/Touch", 20);
    tourist.Wait(0.7f);
    tourist.Look("GachaStage");
    tourist.Drag({600, 250}, {600, 520});
    tourist.Wait(1);
    tourist.Look("GachaWind");
    tourist.Tap("Stage/Skip");
    tourist.WaitFor("Result/Skip", 20);
    tourist.WaitFor("Cutin/Touch", 20);
    tourist.Wait(2.5f);
    tourist.Look("GachaNewcomer");
    tourist.Tap("Result/Skip");
    tourist.WaitFor("スカウト結果", 60);
    tourist.Wait(0.5f);
    tourist.Look("GachaResult");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Gacha/Top/Page", 20);
    tourist.Wait(1.5f);
}

const TourStop scouting([](Tourist& tourist) {
    VisitMenu(tourist);
    VisitStageAndCards(tourist);
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace
} // namespace Play
