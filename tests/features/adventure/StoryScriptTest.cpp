#include "features/adventure/story/StoryScript.h"

#include "Places.h"
#include "server/master/MasterData.h"
#include "tools/pack/Files.h"

#include <gtest/gtest.h>
#include <json/json.h>

namespace Gui::Adventure {
namespace {

using Action = StoryScript::Action;

TEST(StoryScript, ParsesLinesAndActions) {
    const StoryScript story(R"(
# How it begins
@cast リオ 101
@cast 声
@place battle_bg_1
@enter リオ left
リオ joy: 風だ！　{name}、風だよ：ほら
> 行こう = go
> 寝よう = sleep
@mark sleep
: ぐう。
@go end
@mark go
声: いってらっしゃい。
@mark end
)");
    ASSERT_EQ(story.Steps().size(), 7u);
    EXPECT_EQ(story.Cast()[1].Figure, 0);
    const StoryScript::Step& first = story.Steps()[2];
    EXPECT_EQ(first.What, Action::Say);
    EXPECT_EQ(first.Who + "/" + first.Name + "/" + first.Text, "リオ/joy/風だ！　{name}、風だよ：ほら");
    const auto& answers = story.Steps()[3].Answers;
    ASSERT_EQ(answers.size(), 2u);
    EXPECT_EQ(answers[0].Text, "行こう");
    EXPECT_EQ(story.Steps()[answers[0].Next].Who, "声");
    EXPECT_EQ(story.Steps()[answers[1].Next].Text, "ぐう。");
    EXPECT_EQ(story.Steps()[5].Next, 7u); // the end
}

// Scripts come from a server. They can only tell a story, and every story must end.
TEST(StoryScript, RejectsInvalidScripts) {
    const std::string cast = "@cast リオ 101\n";
    for (const std::string& text : {std::string("@open http://example.org"),
                                    cast + "@place ../../secret",
                                    cast + "@sound a/b",
                                    cast + "@enter トトマ left",
                                    cast + "@enter リオ everywhere",
                                    cast + "@wait 1000",
                                    cast + "@wait -1",
                                    cast + "@music loud",
                                    cast + "リオ ../x: a",
                                    std::string("リオ: hello"),
                                    cast + "リオ: " + std::string(StoryScript::MaxLineLength + 1, 'a'),
                                    cast + "リオ:",
                                    std::string("@mark a\n: a\n@go a"),
                                    std::string("@go nowhere"),
                                    std::string("> yes = nowhere"),
                                    std::string("> 1 = a\n> 2 = a\n> 3 = a\n> 4 = a\n@mark a"),
                                    std::string("only words"),
                                    std::string("@cast リオ ten"),
                                    std::string(StoryScript::MaxFileSize + 1, '\n'),
                                    std::string("\xff\xfe: a")})
        EXPECT_THROW(StoryScript{text}, StoryError) << text.substr(0, 80);
}

bool HasAsset(const std::string& file) {
    return std::filesystem::exists(VELMORA_SOURCE_DIR "/content/bundles/" + file);
}

TEST(StoryScript, AllStoriesOfTheGameAreValid) {
    std::set<int32_t> told;
    const std::string characters = Tools::ReadFile(VELMORA_SOURCE_DIR "/content/figures/characters.yaml");
    for (const auto& file :
         std::filesystem::recursive_directory_iterator(VELMORA_SOURCE_DIR "/content/files/stories")) {
        if (!file.is_regular_file()) continue;
        const int32_t number = std::stoi(file.path().stem());
        EXPECT_EQ(file.path().parent_path().filename(), std::to_string(number / 1000));
        told.insert(number);
        SCOPED_TRACE(file.path());
        const std::string text = Tools::ReadFile(file.path());
        ASSERT_NO_THROW(StoryScript{text}); // otherwise the report wouldn't name the file
        const StoryScript story(text);
        for (const StoryScript::Member& member : story.Cast())
            EXPECT_TRUE(member.Figure == 0 ||
                        characters.find("\n  " + std::to_string(member.Figure) + ": ") != std::string::npos);
        for (const StoryScript::Step& step : story.Steps()) {
            const bool isSound = step.What == Action::Sound;
            if (step.What != Action::Place && !isSound) continue;
            EXPECT_TRUE(
                HasAsset(isSound ? "sound/" + step.Name + ".score" : step.Name + "/" + step.Name + ".svg"))
                << step.Name;
        }
    }
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const Json::Value& row : master.Table("quest", "QuestAdv"))
        EXPECT_TRUE(told.contains(row["adventure_id"].asInt())) << row;
}

} // namespace
} // namespace Gui::Adventure
