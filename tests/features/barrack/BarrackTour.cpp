#include "scenes/Screens.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

// The barrack's menu, the pages of one character, and the screen that releases characters.
const TourStop barrack([](Tourist& tourist) {
    const auto look = [&](const char* tapped, const char* picture) {
        tourist.Tap(tapped);
        tourist.Wait(0.9f);
        tourist.Look(picture);
    };
    Gui::Screens::Open("Barrack", "Home");
    tourist.WaitFor("Top/Window/List");
    tourist.Wait(1);
    tourist.Look("Barrack");
    tourist.Tap("Window/Help");
    tourist.WaitFor("Guide/Window/Close");
    tourist.Wait(0.5f);
    tourist.Look("BarrackGuide");
    tourist.Tap("Guide/Window/Close");
    tourist.WaitUntilGone("Guide/Window");
    look("Top/Window/List", "Characters");
    look("Content/0/2", "CharactersChosen");
    look("Panel/Detail", "Character");
    look("OpenWords", "CharacterWords");
    tourist.Tap("Words/Close");
    look("Info/Detail/Items", "CharacterItems");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Info/Detail");
    tourist.Wait(0.5f);
    look("Info/Detail/Arts", "CharacterArts");
    tourist.Tap("QualityEffect/Window/Close");
    tourist.Wait(0.5f);
    look("Strip/Next", "CharacterSkills");
    look("Skills/Ex", "CharacterExSkill");
    tourist.TapAt({66, 706}); // the window covers the back button
    tourist.Tap("Levels/Window/Close");
    tourist.Wait(0.5f);
    look("Skills/1", "SkillLevelup"); // a skill that the character has learned
    look("素材を変える", "SkillBooks");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Info/Skills");
    tourist.Wait(0.5f);
    look("Strip/Next", "CharacterLoyalty");
    look("Picture/Card", "CharacterCard");
    tourist.Tap("CharacterDetail/Zoom");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    tourist.WaitFor("CharacterList/Left");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    look("Top/Window/Release", "Release");
    tourist.Tap("Content/0/1"); // characters who can't be released can't be selected
    EXPECT_TRUE(tourist.Sees("Info/Nobody"));
    tourist.Tap("Header/Return");
    tourist.WaitFor("Top/Window");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace
} // namespace Play
