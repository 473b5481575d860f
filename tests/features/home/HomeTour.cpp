#include "features/home/widgets/MoveSceneHelper.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

void LookAndClose(Tourist& tourist, const std::string& window, const std::string& picture) {
    tourist.WaitFor(window);
    tourist.Wait(0.8f);
    tourist.Look(picture);
    tourist.TapAt({8, 300}); // beside the window
    tourist.WaitUntilGone(window);
}

const TourStop home([](Tourist& tourist) {
    tourist.Tap("SideMenu/Panel/Toggle");
    tourist.Wait(0.5f);
    tourist.Look("SideMenu");
    tourist.Tap("遊び方");
    LookAndClose(tourist, "Guide/Window", "PlayGuide");
    tourist.Tap("配信");
    LookAndClose(tourist, "Streaming/Window", "Streaming");
    tourist.Tap("Extras/LoginBonus");
    LookAndClose(tourist, "LoginBonusGuide/Window", "LoginBonusGuide");
    tourist.Tap("Corner/Video");
    tourist.WaitFor("AdReward/Window");
    tourist.Wait(0.8f);
    tourist.Look("AdReward");
    tourist.Tap("AdReward/Window/Watch");
    tourist.WaitFor("Video/Screen");
    tourist.Wait(1);
    tourist.Look("Video");
    LookAndClose(tourist, "AdRewardResult/Window", "AdRewardResult");
    tourist.Tap("Row/Exchange");
    LookAndClose(tourist, "ExchangePlaces/Window", "ExchangePlaces");
    tourist.Tap("Home/Gold");
    tourist.WaitFor("受け取る");
    tourist.Wait(0.8f);
    tourist.Look("TownGold");
    tourist.Tap("Gold/Close");
    tourist.WaitUntilGone("受け取る");
});

const TourStop selectors([](Tourist& tourist) {
    tourist.Tap("Content/Quest");
    LookAndClose(tourist, "QuestSelector/Window", "QuestSelector");
    Gui::MoveSceneHelper::Instance()->OpenArenaTop(); // there is no arena to tap yet
    LookAndClose(tourist, "ArenaSelector/Window", "ArenaSelector");
});

} // namespace
} // namespace Play
