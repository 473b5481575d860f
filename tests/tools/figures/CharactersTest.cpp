#include "Places.h"
#include "features/adventure/story/StoryScript.h"
#include "tools/figures/Character.h"
#include "tools/figures/CharacterPlan.h"
#include "tools/pack/Files.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <map>
#include <set>

namespace {

// Returns the looks that the stories use, by the character's number.
std::map<int32_t, std::set<std::string>> LooksInStories() {
    using Gui::Adventure::StoryScript;
    std::map<int32_t, std::set<std::string>> looks;
    for (const auto& file :
         std::filesystem::recursive_directory_iterator(VELMORA_SOURCE_DIR "/content/files/stories")) {
        if (!file.is_regular_file()) continue;
        const StoryScript story(Tools::ReadFile(file.path()));
        for (const StoryScript::Step& step : story.Steps())
            if (step.What == StoryScript::Action::Say && !step.Name.empty())
                looks[std::ranges::find(story.Cast(), step.Who, &StoryScript::Member::Name)->Figure].insert(
                    step.Name);
    }
    return looks;
}

// Screens and battles expect these animations, events and portraits of every character.
TEST(CharactersTest, AllHaveTheRequiredAnimationsAndPortraits) {
    const char* animations[] = {"idle",     "idle_battle", "walk",  "walk_battle", "attack01",
                                "attack02", "special",     "skill", "damage",      "damage2",
                                "dead_f",   "win",         "lose",  "down",        "sleep",
                                "confuse",  "bow",         "rove",  "info"};
    auto looks = LooksInStories();
    for (const Tools::CharacterPlan& plan :
         Tools::ReadCharacterPlans(VELMORA_SOURCE_DIR "/content/figures")) {
        SCOPED_TRACE(plan.Number);
        const Tools::Character character(plan);
        const Engine::FigureData& figure = *character.Figure();
        for (const char* name : animations) {
            const Engine::FigureData::Animation* animation = figure.FindAnimation(name);
            ASSERT_TRUE(animation) << name;
            const bool strikes =
                std::string_view("attack01 attack02 skill special").find(name) != std::string::npos;
            EXPECT_EQ(strikes, !animation->Events.empty()) << name;
            for (const Engine::FigureData::KeyEvent& event : animation->Events)
                EXPECT_THAT(event.Name, testing::HasSubstr("hit")) << name;
        }
        for (const std::string& look : looks[plan.Number]) EXPECT_TRUE(figure.FindAnimation(look)) << look;
        // A skill takes effect when its animation ends, so its last hit must be visible then.
        const Engine::FigureData::Animation& skill = *figure.FindAnimation("skill");
        EXPECT_NEAR(skill.Events.back().Time, skill.Length, 0.05f);
        EXPECT_NO_THROW(Engine::FigureData::Read(figure.Write()));
        EXPECT_GT(figure.Bounds.Height, 0.5f);
        for (const char* portrait : {"full", "card", "item_icon", "home_icon"})
            EXPECT_THAT(character.Portraits(), testing::Contains("character_" + std::string(portrait) + "_" +
                                                                 std::to_string(plan.Number)));
    }
}

} // namespace
