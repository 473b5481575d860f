#include "tests/play/Tour.h"

namespace Play {
namespace {

// Answers a request, looks a player up, and visits a friend's town.
const TourStop friends([](Tourist& tourist) {
    tourist.TapInSideMenu("盟友");
    tourist.WaitFor("まとめて祝福");
    tourist.Wait(1);
    tourist.Look("Friends");

    tourist.Tap("Tabs/Unapproved");
    tourist.Tap("ミオ");
    tourist.Wait(0.5f);
    tourist.Look("FriendRequest");
    tourist.Tap("Buttons/Approve");
    tourist.WaitFor("盟友に登録しますか？");
    tourist.Tap("はい");
    tourist.Tap("確認");
    tourist.WaitUntilGone("盟友に登録しました");

    tourist.Tap("Tabs/Friends");
    tourist.Tap("SortButton");
    tourist.Tap("レベル");
    tourist.Wait(0.5f);
    tourist.Look("FriendSort");
    tourist.Tap("ミオ");
    tourist.Wait(0.5f);
    tourist.Look("FriendSelected");
    tourist.Tap("町を訪ねる");
    tourist.WaitForScene("FriendTown");
    tourist.WaitFor("プレイヤー情報");
    tourist.Wait(1);
    tourist.Look("FriendTown");

    tourist.Tap("FriendTown/Profile");
    tourist.WaitFor("盟友解除");
    tourist.Wait(1);
    tourist.Look("FriendProfile");
    tourist.Tap("祝福する");
    tourist.Wait(1);
    tourist.Look("FriendGreeted");
    tourist.Tap("確認");
    tourist.Tap("Header/Return");
    tourist.WaitFor("FriendTown/Profile");
    tourist.Wait(1);
    tourist.Tap("FriendTown/Back");
    tourist.WaitFor("まとめて祝福");

    tourist.Tap("All/Search");
    tourist.Tap("Search/Field");
    tourist.Type("90000004");
    tourist.Wait(0.5f);
    tourist.Look("FriendSearch");
    tourist.Tap("Popups/Search/Search");
    tourist.WaitFor("承認する");
    tourist.Wait(1);
    tourist.Look("FriendFound");
    tourist.Tap("Header/Return");
    tourist.WaitFor("まとめて祝福");
    tourist.Wait(1);
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace
} // namespace Play
