#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Gui::Adventure {

// A line of a story that says something else than it should.
class StoryError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// A story as it is written: what is said, and between that what the stage does.
//
//     @cast リオ 101             # the name under which a figure speaks
//     @place quest_bg_105       # the picture behind them
//     @enter リオ left           # left, centre-left, centre, centre-right or right
//     リオ joy: 風だ！            # that is how リオ looks from now on
//     : だれも返事をしない。       # told by nobody
//     > のぞいてみる = look        # the player's answer, and the mark where the story goes on
//     > 帰る = home
//     @mark look
//     @music comical            # from here on; @sound adv_amazing and @voice 301 sound once
//     @wait 0.6                 # seconds; @shake 0.8 shakes the picture for so long
//     @leave リオ                # or @leave, for all
//     @go home                  # on to that mark
//     @mark home
//
// {name} stands for the player. A story comes from a server: it has these commands and no others, names
// nothing but assets, leads only forward and is refused as a whole when a line is not understood.
class StoryScript {
public:
    enum class Action { Say, Place, Music, Sound, Voice, Enter, Leave, Wait, Shake, Choose, Go };

    struct Answer {
        std::string Text;
        size_t Next = 0; // step
    };
    struct Step {
        Action What{};
        std::string Who;  // speaks, comes or goes; empty: nobody, or everybody
        std::string Name; // of a picture or sound; how somebody looks; where they stand
        std::string Text;
        float Seconds = 0;
        size_t Next = 0; // Go
        std::vector<Answer> Answers;
    };
    struct Member {
        std::string Name;
        int32_t Figure = 0; // 0 is only heard
    };

    static constexpr size_t LargestFile = 64 * 1024;
    static constexpr size_t LongestLine = 100; // characters

    explicit StoryScript(std::string_view text);

    const std::vector<Step>& Steps() const { return m_steps; }
    const std::vector<Member>& Cast() const { return m_cast; }

private:
    std::vector<Step> m_steps;
    std::vector<Member> m_cast;
};

} // namespace Gui::Adventure
