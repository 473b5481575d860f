#include "scenes/Screens.h"
#include "tests/features/equipment/Crafting.h"

namespace Play {
namespace {

// All equipment, then what one character wears and has learned from it.
const TourStop equipment([](Tourist& tourist) {
    std::vector<std::string> clubs = Crafting::Owned(301);
    while (clubs.size() < 3) clubs.push_back(Crafting::Make(tourist, 301));
    Crafting::Wear(tourist, Crafting::CharacterOf(128), {});
    Crafting::Wear(tourist, Crafting::CharacterOf(101), {clubs[0]});
    Crafting::Wear(tourist, Crafting::CharacterOf(128), {clubs[1]});

    Gui::Screens::Open("Barrack", "Home");
    tourist.Tap("Top/Window/Equipment");
    tourist.WaitFor("EquipmentList/Left");
    tourist.Wait(1);
    tourist.Look("EquipmentList");
    tourist.Tap("FilterButton");
    tourist.Tap("Filter/Physical");
    tourist.Wait(0.5f);
    tourist.Look("EquipmentFilter");
    tourist.Tap("Filter/Reset");
    tourist.Tap("SortButton");
    tourist.Wait(0.5f);
    tourist.Look("EquipmentSort");
    tourist.Tap("FilterButton");
    tourist.Tap("装備中");
    tourist.Tap("FilterButton");
    tourist.Tap("Content/0/1");
    tourist.Wait(1);
    tourist.Look("EquipmentInfo");

    tourist.Tap("装備設定へ");
    tourist.WaitFor("装備設定");
    tourist.Wait(1);
    tourist.Look("Wearing");
    tourist.Tap("FilterButton");
    tourist.Wait(0.5f);
    tourist.Look("WearingFilter");
    tourist.Tap("Character/1"); // shows the piece instead of the filter
    tourist.WaitUntilGone("リセット");
    tourist.Tap("FilterButton");
    tourist.Tap("装備中");
    tourist.Tap("FilterButton");
    tourist.Tap("Content/0/2"); // worn by someone else
    tourist.Wait(1);
    tourist.Look("WearingOthers");
    tourist.Tap("FilterButton");
    tourist.Tap("装備なし");
    tourist.Tap("FilterButton");
    tourist.Tap("Content/0/1");
    tourist.Wait(1);
    tourist.Look("WearingPiece");
    tourist.Tap("OpenArts");
    tourist.Wait(1);
    tourist.Look("WearingArts");
    tourist.Tap("Header/Return");
    tourist.WaitFor("EquipmentList/Left");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Top/Window");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace
} // namespace Play
