#pragma once

#include <cstdint>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Gui::Adventure {

// Thrown when a story script is invalid.
class StoryError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// The script of a story: spoken lines, with stage directions in between.
//
//     @cast リオ 101             # a speaker's name, and the number of the figure
//     @place quest_bg_105       # the background picture
//     @enter リオ left           # left, centre-left, centre, centre-right or right
//     リオ joy: 風だ！            # リオ keeps this look until the next one
//     : だれも返事をしない。       # the narrator
//     > のぞいてみる = look        # an answer for the player to choose, and the mark to go to
//     > 帰る = home
//     @mark look
//     @music comical            # loops from here on; @sound adv_amazing and @voice 301 play once
//     @wait 0.6                 # seconds; @shake 0.8 shakes the picture for that long
//     @leave リオ                # or just @leave, for everybody
//     @go home                  # jumps to that mark
//     @mark home
//
// {name} is replaced by the player's name. Stories come from a server, so they are kept harmless: there are
// only these commands, names can only refer to assets, jumps only lead forward, and a single invalid line
// rejects the whole story.
class StoryScript {
public:
    enum class Action { Say, Place, Music, Sound, Voice, Enter, Leave, Wait, Shake, Choose, Go };

    struct Answer {
        std::string Text;
        size_t Next = 0; // index of the step to go to
    };
    struct Step {
        Action What{};
        std::string Who;  // speaks, enters or leaves; empty: the narrator, or everybody
        std::string Name; // a picture, a sound, a speaker's look or a place on the stage
        std::string Text;
        float Seconds = 0;
        size_t Next = 0; // for Go: index of the step to go to
        std::vector<Answer> Answers;
    };
    struct Member {
        std::string Name;
        int32_t Figure = 0; // 0: only heard, never seen
    };

    static constexpr size_t MaxFileSize = 64 * 1024;
    static constexpr size_t MaxLineLength = 100; // characters
    static constexpr char NoMusic[] = "none";    // "@music none" stops the music

    explicit StoryScript(std::string_view text);

    const std::vector<Step>& Steps() const { return m_steps; }
    const std::vector<Member>& Cast() const { return m_cast; }
    const std::map<std::string, size_t>& Marks() const { return m_marks; } // index of the step that follows

private:
    std::vector<Step> m_steps;
    std::vector<Member> m_cast;
    std::map<std::string, size_t> m_marks;
};

} // namespace Gui::Adventure
