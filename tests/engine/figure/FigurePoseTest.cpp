#include "engine/figure/FigurePose.h"

#include "engine/data/Bytes.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;
using Channel = FigureData::Channel;

// A body with an arm, each a single bone. The arm holds a flag, 2 units long, that can be up or down.
Ptr<FigureData> MakeSignaller() {
    auto figure = MakePtr<FigureData>();
    figure->Bones = {{"body", -1, {0, 1}, {1, 1}}, {"arm", 0, {1, 0}, {1, 1}}};
    figure->Slots = {{"flag",
                      1,
                      0,
                      {1, 1, 1, 0.5f},
                      {{"up", {0, 0, 8, 8}, {0, 0, 2, 1}}, {"down", {8, 0, 8, 8}, {0, 0, 2, 1}}}}};
    figure->Animations = {
        {"wave",
         1,
         {{Channel::Turn, 1, {{0, 0, {}}, {1, 90, Ease::Linear}}},
          {Channel::Shown, 0, {{0, 0, {}}, {0.5f, 1, {}}}}},
         {{0, "ready"}, {0.5f, "hit"}, {1, "hit2"}}},
        {"rest", 2, {{Channel::Alpha, 0, {{0, 0, {}}}}}, {}},
    };
    return figure;
}

struct Heard {
    std::string Names;
    FigurePose::Listener Listen = [this](FigurePose::Notice notice, const std::string& name) {
        Names += (notice == FigurePose::Notice::Completed ? "end of " : "") + name + ", ";
    };
};

TEST(FigurePoseTest, EventsFireOnceAndInOrderForAnyStepLength) {
    struct Case {
        bool IsLooping;
        std::vector<float> Steps;
        const char* Heard;
    };
    const Case cases[] = {
        {false, {0}, "ready, "},
        {false, {0, 0, 0.4f}, "ready, "},
        {false, {0.5f, 0}, "ready, hit, "},
        {false, {0.4f, 0.2f, 0.3f, 0.2f, 5}, "ready, hit, hit2, end of wave, "},
        {false, {9}, "ready, hit, hit2, end of wave, "},
        {true, {2.25f}, "ready, hit, hit2, end of wave, ready, hit, hit2, end of wave, ready, "},
    };
    for (const Case& test : cases) {
        FigurePose pose(MakeSignaller());
        pose.Play("wave", test.IsLooping);
        Heard heard;
        for (const float step : test.Steps) pose.Advance(step, heard.Listen);
        EXPECT_EQ(heard.Names, test.Heard);
    }
}

TEST(FigurePoseTest, ListenersCanSwitchTheAnimation) {
    FigurePose pose(MakeSignaller());
    pose.Play("wave", true);
    std::string heard;
    pose.Advance(7, [&](FigurePose::Notice, const std::string& name) {
        heard += name;
        if (name == "hit") pose.Play("rest", true);
    });
    EXPECT_EQ(heard, "readyhit");
    EXPECT_EQ(pose.CurrentAnimation(), "rest");
    EXPECT_TRUE(pose.Pieces().empty());
}

TEST(FigurePoseTest, PicturesFollowTheirBones) {
    FigurePose pose(MakeSignaller());
    const auto tipOfFlag = [&] { return pose.Pieces()[0].Placement.Apply({1, 0}); };
    EXPECT_EQ(tipOfFlag(), (Vector2{3, 1}));
    EXPECT_EQ(pose.Pieces()[0].Tint.A, 0.5f);

    pose.Play("wave", false);
    pose.Advance(3);
    EXPECT_NEAR(tipOfFlag().X, 1, 1e-5f);
    EXPECT_NEAR(tipOfFlag().Y, 3, 1e-5f);
    EXPECT_EQ(pose.Pieces()[0].Source.X, 8); // the last frame stays, with the other flag

    pose.ResetToSetup();
    EXPECT_EQ(tipOfFlag(), (Vector2{3, 1}));

    EXPECT_FALSE(pose.Play("dance", true));
    EXPECT_EQ(pose.CurrentAnimation(), "wave");
    EXPECT_TRUE(pose.Play("wave", false));
    EXPECT_EQ(pose.Pieces()[0].Source.X, 0); // from its first frame again
}

TEST(FigureDataTest, ReadsWhatItWrote) {
    const Ptr<FigureData> figure = MakeSignaller();
    const FigureData copy = FigureData::Read(figure->Write());
    EXPECT_EQ(copy.Write(), figure->Write());
    EXPECT_EQ(CountKeyEvents(copy, "wave"), 3u);
    EXPECT_EQ(CountKeyEvents(copy, "dance"), 0u);
}

TEST(FigureDataTest, RefusesABrokenFigureAndSaysWhy) {
    const std::pair<void (*)(FigureData&), const char*> cases[] = {
        {[](FigureData& figure) { figure.Bones[0].Parent = 1; }, "before its parent"},
        {[](FigureData& figure) { figure.Bones[1].Parent = -1; }, "before its parent"},
        {[](FigureData& figure) { figure.Slots[0].Bone = 2; }, "unknown bone"},
        {[](FigureData& figure) { figure.Slots[0].Shown = 2; }, "a slot shows an unknown picture"},
        {[](FigureData& figure) { figure.Animations[0].Length = 0; }, "too short"},
        {[](FigureData& figure) { figure.Animations[0].Length = NAN; }, "not finite"},
        {[](FigureData& figure) { figure.Animations[0].Events[0].Time = 0.7f; }, "event is out of order"},
        {[](FigureData& figure) { figure.Animations[0].Tracks[0].Target = 2; }, "unknown bone or slot"},
        {[](FigureData& figure) { figure.Animations[0].Tracks[0].Keys.clear(); }, "keys are missing"},
        {[](FigureData& figure) { figure.Animations[0].Tracks[0].Keys[0].Easing = Ease(99); },
         "unknown easing"},
        {[](FigureData& figure) { figure.Animations[0].Tracks[1].Keys[0].Value = 2; },
         "a key shows an unknown picture"},
        {[](FigureData& figure) { figure.Animations[0].Tracks[0].Changes = Channel(7); }, "unknown property"},
    };
    for (const auto& [breakIt, reason] : cases) {
        const Ptr<FigureData> figure = MakeSignaller();
        breakIt(*figure);
        try {
            FigureData::Read(figure->Write());
            ADD_FAILURE() << reason;
        } catch (const BrokenBytes& fault) {
            EXPECT_NE(std::string(fault.what()).find(reason), std::string::npos) << fault.what();
        }
    }
}

TEST(FigureDataTest, DamagedDataNeverCrashesPlayback) {
    const std::vector<std::byte> whole = MakeSignaller()->Write();
    for (size_t length = 0; length < whole.size(); ++length)
        EXPECT_THROW(FigureData::Read(std::span(whole).first(length)), BrokenBytes);

    for (size_t place = 0; place < whole.size(); ++place)
        for (const int value : {0, 1, 0x7f, 0x80, 0xff}) {
            std::vector<std::byte> spoilt = whole;
            spoilt[place] = std::byte(value);
            try {
                const auto figure = MakePtr<FigureData>(FigureData::Read(spoilt));
                FigurePose pose(figure);
                for (const FigureData::Animation& animation : figure->Animations) {
                    pose.Play(animation.Name, true);
                    pose.Advance(0.7f);
                    pose.Advance(0.7f);
                }
            } catch (const BrokenBytes&) {
            }
        }
}

} // namespace
