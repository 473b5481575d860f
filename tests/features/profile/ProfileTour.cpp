#include "engine/draw/Label.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

std::string TextOf(const Tourist& tourist, const std::string& label) {
    return tourist.Find(label)->GetComponent<Engine::Label>()->Text();
}

// Changes the name, message and leader. Home must show the new name.
const TourStop profile([](Tourist& tourist) {
    tourist.Tap("Home/Player");
    tourist.WaitFor("ChangeLeader");
    tourist.Wait(1);
    tourist.Look("Profile");

    tourist.Tap("ChangeName");
    tourist.Tap("Name/Field");
    tourist.Type(" 2");
    tourist.Wait(0.5f);
    tourist.Look("ProfileName");
    tourist.Tap("Name/Ok");
    tourist.WaitUntilGone("Name/Ok");
    const std::string name = TextOf(tourist, "Panel/Name");
    EXPECT_TRUE(name.ends_with("2") && name.find(' ') == std::string::npos) << name;

    tourist.Tap("EditMessage");
    tourist.Tap("Message/Field");
    tourist.Type("よろしくお願いします！いっしょに島を守りましょう");
    tourist.Wait(0.5f);
    tourist.Look("ProfileMessage");
    tourist.Tap("Message/Ok");
    tourist.WaitUntilGone("Message/Ok");

    tourist.Tap("ChangeLeader");
    tourist.WaitFor("Info/Change");
    tourist.Wait(1);
    tourist.Tap("FilterButton");
    tourist.Tap("Filter/Fire");
    tourist.Wait(0.2f);
    tourist.Look("ProfileFilter");
    constexpr int32_t Fire = 1;
    const auto left =
        std::ranges::count_if(CoreManager::User::Player().UserCharacters,
                              [](const auto& character) { return character->MainMaster->Attribute != Fire; });
    EXPECT_EQ(TextOf(tourist, "Left/Panel/Amount"), "所持数：" + std::to_string(left) + " / 200");
    tourist.Tap("Filter/Reset");
    tourist.Tap("SortButton");
    tourist.Tap("攻撃力");
    tourist.Tap("Directions/Ascending");
    tourist.Wait(0.2f);
    tourist.Look("ProfileSort");
    const auto weakest =
        std::ranges::min(CoreManager::User::Player().UserCharacters, {},
                         [](const auto& character) { return character->TotalAttackValue(); });
    EXPECT_EQ(TextOf(tourist, "Content/0/1/Level"), std::to_string(weakest->TotalAttackValue()));
    tourist.Tap("Sort/Reset");
    tourist.Tap("SortButton");
    tourist.Wait(0.2f);
    tourist.Tap("Content/0/2");
    tourist.Wait(1);
    tourist.Look("ProfileLeader");
    tourist.Tap("Info/Change");
    tourist.WaitFor("ChangeLeader");
    tourist.Wait(1);
    tourist.Look("ProfileChanged");

    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
    EXPECT_EQ(TextOf(tourist, "Player/Name"), name);
});

} // namespace
} // namespace Play
