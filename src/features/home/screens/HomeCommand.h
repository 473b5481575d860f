#pragma once

#include "features/shop/records/ShopTypes.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/Screens.h"

#include <string>

namespace Gui {

// The ways from the home screen to all others. It waits hidden below them.
class HomeCommand {
public:
    using Callback = Screens::Callback;

    void GotoQuest() { Goto(MoveScenePoint::Quest); }
    void GotoPvp() { Goto(MoveScenePoint::Pvp); }
    void GotoBarrack(Callback then = {}) { Goto(MoveScenePoint::BarrackTop, std::move(then)); }
    void GotoProfile() { Goto(MoveScenePoint::LoadInformation); }
    void GotoItem() { Goto(LoadSceneConst::ITEM); }
    void GotoBlacksmith() { Goto(MoveScenePoint::BlacksmithTop); }
    void GotoShop() { Goto(MoveScenePoint::Shop); }
    void GotoPurchase(
        CoreManager::Shop::ShopPurchaseItemType tab = CoreManager::Shop::ShopPurchaseItemType::Normal);
    void GotoFriend() { Goto(MoveScenePoint::FriendTop); }
    void GotoNotice() { Goto(LoadSceneConst::INFORMATION); }
    void GotoGameSetting() { Goto(MoveScenePoint::OtherSetting); }
    void GotoExchange(); // asks where to
    void GotoExchangeForGold();
    void GotoEvent() { Goto(MoveScenePoint::Campaign); } // all that runs now
    void GotoVotePlace() { Goto(MoveScenePoint::Vote); }
    void HowToPlay();                                // the pictures of the play guide
    void OpenCharacterInfoView(int32_t characterId); // of anybody, owned or not

    void AddUnloadList(const std::string& bundleName); // what it lets go of when it hides or ends
    // Before a battle, which takes the place of all screens: home is loaded anew after it.
    void UnloadViewAndAssets();

private:
    static void Goto(const ScreenName& screen, Callback then = {});
};

} // namespace Gui
