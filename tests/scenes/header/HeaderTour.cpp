#include "features/profile/widgets/CommonMotionPlayer.h"
#include "framework/EventSystemUtils.h"
#include "scenes/LoadingViewManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

// Returns home from another screen through the menu bar, and checks that home can be used again.
const TourStop wayHome([](Tourist& tourist) {
    tourist.Tap("Home/Player");
    tourist.WaitFor("ChangeLeader");
    tourist.Wait(1);
    tourist.Tap("Header/Home");
    tourist.WaitFor("ToHome");
    tourist.Wait(0.5f);
    tourist.Look("MenuOverScreen");
    tourist.Tap("ToHome");
    tourist.WaitFor("Home/Player");
    tourist.WaitUntil("home can be touched", [] {
        return !Gui::LoadingViewManager::Instance()->IsLoadingActived() &&
               Gui::EventSystemUtils::Instance()->IsActiveEventSystem();
    });

    Gui::CommonMotionPlayer::OpenPlayerLevelUpMotion();
    tourist.Wait(1.2f);
    tourist.Look("LevelUp");
    tourist.WaitUntilGone("PlayerLevelUp/Window");
});

} // namespace
} // namespace Play
