#include "Places.h"
#include "tools/figures/Character.h"
#include "tools/figures/CharacterPlan.h"

#include <gmock/gmock.h>

namespace {

// What screens and battles ask of every figure, whoever it is.
TEST(CharactersTest, AllCanDoWhatTheGameAsks) {
    const char* animations[] = {"idle",     "idle_battle", "walk",  "walk_battle", "attack01",
                                "attack02", "special",     "skill", "damage",      "damage2",
                                "dead_f",   "win",         "lose",  "down",        "sleep",
                                "confuse",  "bow",         "rove",  "info"};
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
        // A skill takes effect as its movement ends: then its blow must be seen.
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
