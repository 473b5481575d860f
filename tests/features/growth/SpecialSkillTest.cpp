#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/growth/SpecialSkills.h"
#include "framework/LibraryManager.h"
#include "scenes/Screens.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

// Rio's second place for special skills opens with level 11.
TEST(SpecialSkillTest, IsLearnedStrengthenedAndForgotten) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    const auto owner = [&] { return characters->GetUserCharacters().front(); };
    bool isStrong = false;
    characters->Fortify(owner()->ObjectCd, 10, [&] { isStrong = true; });
    player.WaitUntil("there is a free place", [&] { return isStrong; });

    Gui::Screens::Open("Barrack", "Home");
    player.Tap("Top/Window/List");
    player.Tap("Content/0/1");
    player.Tap("Panel/Detail");
    player.Tap("Strip/Next");
    player.Tap("Skills/2");
    player.WaitFor("LearnSkill/Right");
    player.Wait(0.6f);
    player.Look("LearnSkill");
    player.Tap("LearnSkill/Right/Slide/Skills/View/Content/0/1");
    player.Tap("はい");
    player.WaitFor("Motion/Window");
    player.Wait(1.5f);
    player.Look("LearnSkillMotion");
    player.TapAt({100, 100});
    player.WaitFor("SkillLevelup/Right", 60);
    player.Wait(0.6f);
    ASSERT_TRUE(Gui::Barrack::SpecialSkills::At(*owner(), 2));
    player.Look("SkillLearned");

    player.Tap("SkillLevelup/Right/Slide/Forget");
    player.Tap("はい");
    player.WaitFor("はい"); // it is gone; nothing more is asked
    player.WaitUntil("it is forgotten", [&] { return !Gui::Barrack::SpecialSkills::At(*owner(), 2); });
    player.Wait(0.5f);
    player.Tap("はい");
    player.WaitFor("LearnSkill/Right");
    player.Wait(0.5f);
    player.Tap("Header/Return");
    player.WaitFor("Info/Skills");
}

} // namespace Play
