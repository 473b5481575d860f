#pragma once

#include "features/loginBonus/screens/LoginBonusBoardContext.h"
#include "features/shop/records/ShopTypes.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/Screens.h"

#include <string>

namespace Gui {

// Opens all other screens from home, which stays loaded but hidden below them.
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
    void GotoExchange(); // asks which exchange
    void GotoExchangeForGold();
    void GotoEvent() { Goto(MoveScenePoint::Campaign); } // all current events
    void GotoVotePlace() { Goto(MoveScenePoint::Vote); }
    void HowToPlay();                                // the pictures of the play guide
    void OpenCharacterInfoView(int32_t characterId); // of any character, owned or not

    // Have no caller yet.
    using LoginBonuses = Loginbonus::LoginBonusBoardContext::Bonuses;
    LoginBonuses GetSpecialLoginBonuses() const;          // the bought ones that have days left
    void LoadLoginBonusView(const LoginBonuses& bonuses); // shows them over home

    void AddUnloadList(const std::string& bundleName); // unloaded when home is hidden or closed
    // Call before a battle, which replaces all screens. Home is loaded again after it.
    void UnloadViewAndAssets();

private:
    static void Goto(const ScreenName& screen, Callback then = {});
};

} // namespace Gui
