#include "engine/stage/Stage.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/widgets/PvpCharacterDetailView.h"
#include "player/UserManager.h"
#include "scenes/Screens.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

// In the arena, members are copies of the player's characters, and each reply brings new copies.
TEST(MemberDetailTest, CardChoiceCarriesOverToNewCopies) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    Gui::Screens::Open("Barrack", "Home");
    player.Tap("部隊編成");
    player.Wait(1);
    const auto& own = *CoreManager::User::Player().UserCharacters.front();
    const auto open = [&] {
        const auto copy = Engine::MakePtr<CoreManager::Character::UserCharacterModel>(own);
        copy->AwakeningCount = 3; // unlocks a second card
        Engine::Stage::Current().FindComponent<Gui::PvpCharacterDetailView>()->Open({copy}, {});
        player.Wait(1);
    };
    open();
    player.Tap("Card/Previous");
    player.WaitFor("Card/Next");
    player.Tap("MemberDetail/Right/Window/Close");
    player.WaitUntilGone("MemberDetail/Right");
    open();
    EXPECT_TRUE(player.Sees("Card/Next"));
    EXPECT_FALSE(player.Sees("Card/Previous"));
}

} // namespace Play
