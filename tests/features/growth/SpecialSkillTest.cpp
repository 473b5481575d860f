#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/growth/SpecialSkills.h"
#include "framework/LibraryManager.h"
#include "scenes/Screens.h"
#include "tests/play/NewPlayerChange.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

// Rio's second slot for special skills opens at level 11.
TEST(SpecialSkillTest, IsLearnedStrengthenedAndForgotten) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    const auto owner = [&] { return characters->GetUserCharacters().front(); };
    bool isStrong = false;
    characters->Fortify(owner()->ObjectCd, 10, [&] { isStrong = true; });
    player.WaitUntil("a second skill slot is open", [&] { return isStrong; });

    Gui::Screens::Open("Barrack", "Home");
    player.Tap("Top/Window/List");
    player.Tap("Content/0/1");
    player.Tap("Panel/Detail");
    player.Tap("Strip/Next");
    player.Tap("Skills/2");
    player.WaitFor("LearnSkill/Right");
    player.Wait(0.6f);
    player.Look("LearnSkill");
    player.Tap("Skills/View/Content/0/Card");
    player.Tap("習得する");
    player.Tap("はい");
    player.WaitFor("Motion/Window");
    player.Wait(1.5f);
    player.Look("LearnSkillMotion");
    player.TapAt({100, 100});
    player.WaitFor("SkillLevelup/Right", 60);
    player.Wait(0.6f);
    ASSERT_TRUE(Gui::Barrack::SpecialSkills::At(*owner(), 2));
    player.Look("SkillLearned");

    player.Tap("忘れる");
    player.Tap("はい");
    player.WaitUntil("the skill is forgotten", [&] { return !Gui::Barrack::SpecialSkills::At(*owner(), 2); });
    player.WaitFor("LearnSkill/Right"); // opens behind the message that the skill is forgotten
    player.Tap("はい");
    player.Tap("Header/Return");
    player.WaitFor("Info/Skills");
}

// Rio knows a skill of which the player has three more copies. There is one book for skills of its kind.
TEST(SpecialSkillTest, LevelsUpWithCopiesOrBooks) {
    LocalServer server{ContentWith(
        {{"items.json", R"({"masterId": 4230000, "count": 10})", R"({"masterId": 4230000, "count": 1})"}})};
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    const auto skill = [] {
        const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
        return Gui::Barrack::SpecialSkills::At(*characters->GetUserCharacters().front(), 1);
    };
    const auto reacts = [&](const char* button) {
        return player.Find(button)->GetComponent<Engine::Button>()->IsInteractable();
    };
    Gui::Screens::Open("Barrack", "Home");
    player.Tap("Top/Window/List");
    player.Tap("Content/0/1");
    player.Tap("Panel/Detail");
    player.Tap("Strip/Next");

    const int32_t most = Gui::Barrack::SpecialSkills::MaxExp(*skill());
    skill()->Exp = most - 1; // nearly at the maximum, as far as this device knows
    player.Tap("Skills/1");
    player.Tap("Amount/Plus");
    player.WaitFor("1/3");
    EXPECT_FALSE(reacts("Amount/Plus")) << "a second copy would exceed the maximum";
    EXPECT_FALSE(reacts("Skill/Forget")) << "the skill in the first slot can't be forgotten";
    player.Tap("Header/Return");
    skill()->Exp = 0;

    player.Tap("Skills/1");
    player.Tap("Amount/Plus");
    player.Tap("Amount/Plus");
    player.Tap("Amount/Plus");
    player.Tap("使う");
    player.Tap("はい");
    player.WaitFor("0/0");
    EXPECT_EQ(skill()->Level, 4);

    player.Tap("素材を変える"); // ends the animation of the gauge
    player.WaitFor("Lv 4/20");
    EXPECT_FALSE(player.Sees("使う")) << "nothing is chosen yet";
    player.Tap("Materials/List/View/Content/0/1/Icon");
    player.Tap("Amount/Plus");
    player.Tap("使う");
    player.Tap("はい");
    player.WaitUntil("the skill has gained experience", [&] { return skill()->Exp == 1250; });
    player.Wait(1);
    player.Look("SkillBookUsedUp");
    player.Tap("素材を変える");
    player.WaitFor("0/0");
    player.Tap("Header/Return");
    player.WaitFor("Info/Skills");
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
