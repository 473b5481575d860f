#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/LibraryManager.h"
#include "scenes/Screens.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

// A newcomer has three fire cookies and an emblem for Rio.
TEST(UseItemTest, CookiesRaiseLoyaltyAndEmblemsBreakLimits) {
    constexpr char Cookies[] = "Materials/List/View/Content/0/1/Icon",
                   Emblem[] = "Materials/List/View/Content/0/2/Icon";
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    const auto owner = [] {
        return Core::Library<CoreManager::Character::CharacterManager>()->GetUserCharacters().front();
    };
    const int32_t loyalty = owner()->Loyalty;
    Gui::Screens::Open("Barrack", "Home");
    player.Tap("Top/Window/List");
    player.Tap("Content/0/1");
    player.Tap("Panel/Detail");

    owner()->ExceedLimitCount = owner()->MaxExceedLimitCount();
    player.Tap("Info/Detail/Items");
    player.Tap(Emblem);
    player.Tap("Amount/Plus");
    player.WaitFor("これ以上限界突破はできません");
    player.Tap("戻る");
    player.Tap("Header/Return");
    owner()->ExceedLimitCount = 0;

    player.Tap("Info/Detail/Items");
    player.WaitFor("UseItem/Left");
    EXPECT_FALSE(player.Sees("Choice/Use")) << "nothing is chosen yet";
    player.Tap(Cookies);
    player.Tap("Amount/Plus");
    player.Tap("Amount/Plus");
    player.WaitFor("2 / 3");
    player.Wait(0.4f);
    player.Look("UseItem");
    player.Tap("Choice/Use");
    player.Tap("はい");
    player.WaitUntil("Rio's loyalty has risen", [&] { return owner()->Loyalty > loyalty; });
    player.WaitFor("0 / 1"); // still chosen

    player.Tap(Emblem);
    player.Tap("Amount/Plus");
    player.Tap("Choice/Use");
    player.Tap("はい");
    player.WaitFor("確認");
    player.Wait(0.5f);
    EXPECT_EQ(owner()->ExceedLimitCount, 1);
    player.Tap("確認");
    player.Wait(1);
    player.Look("LimitBreak");
    player.TapAt({100, 100});
    player.WaitUntilGone("Cutin/Touch");
    EXPECT_FALSE(player.Sees(Emblem));

    // Looking at another character without choosing them leaves Rio selected.
    constexpr char Other[] = "ItemCharacterList/Left/Slide/Characters/View/Content/0/3";
    player.Tap("キャラを選びなおす");
    player.Tap(Other);
    player.Tap("Header/Return");
    player.WaitFor("UseItem/Left");
    EXPECT_TRUE(player.Sees("リオ"));

    // Now choose someone else.
    player.Tap("キャラを選びなおす");
    player.Tap(Other);
    player.Tap("決定");
    player.WaitFor("0/100");
    player.Wait(0.5f);
    player.Tap("Header/Return");
    player.WaitFor("月輪の鍛冶熊");
    player.Tap("Header/Return");
    player.WaitFor("CharacterList/Left");
    EXPECT_TRUE(player.TakeErrors().empty());
}

} // namespace Play
