#pragma once

#include "engine/animation/Clip.h"
#include "engine/assets/Asset.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The states of an animator, what moves in each, and the ways between them. Written in YAML as an .animator
// file among the content, which has the asset's name:
//
//     start: Wait                       # where it begins
//     ways: {trigger_card_show: Show}   # from any other state, as soon as the trigger or flag is set
//     states:
//       Wait: {}
//       Show:
//         Card.y: 0 -300, 0.4 0 back    # node.value: time value how, time value how ...
//         Card.alpha: 0 0, 0.2 1
//         calls: 0.4 PlaySe 12, 0.8 OpenCardComplete
//         then: Wait                    # after its end; without, it stays there
//         ways: {Status=2: Close}       # as soon as the number is that
//       Close: {scale: 0 1, 0.3 0 wind} # of the animator's own object
//
// Values: x and y (distances from the place in the scene), turn, scale, scaleX, scaleY, width, height, alpha,
// colour (FFD400), fill, sprite (a picture's name), show (0 or 1). How a value is reached: see KeyLine. A
// state lasts to its last key or for its "length"; "cycle: 2" instead repeats it every 2 seconds. Calls are
// operations of the components beside the animator, with a number, a text or nothing.
class AnimatorController final : public Asset {
public:
    static const AssetKind Kind;

    struct Way {
        std::string Parameter;
        int32_t Value = 1; // 1 also for a trigger or flag that is set
        std::string To;
    };
    struct State {
        std::string Name;
        Clip Motion;
        std::string Then;
        std::vector<Way> Ways;
    };

    // From the file as JSON. Raises FormatError, which says what is wrong.
    AnimatorController(std::string name, std::string_view json);

    const State* Find(std::string_view state) const; // null when there is none
    const State& Start() const { return *Find(m_start); }
    const std::vector<Way>& Ways() const { return m_ways; }
    const std::vector<State>& States() const { return m_states; }

private:
    void CheckWays(const std::vector<Way>& ways) const;

    std::string m_start;
    std::vector<Way> m_ways;
    std::vector<State> m_states;
};

} // namespace Engine
