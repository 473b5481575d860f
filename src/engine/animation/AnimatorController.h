#pragma once

#include "engine/animation/Clip.h"
#include "engine/assets/Asset.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The states of an animator, the movement in each, and the transitions ("ways") between them. Written in
// YAML, in an .animator file of the content that is named like the asset:
//
//     start: Wait                       # the first state
//     ways: {trigger_card_show: Show}   # from any other state, as soon as the trigger or flag is set
//     states:
//       Wait: {}
//       Show:
//         Card.y: 0 -300, 0.4 0 back    # node.value: time value easing, time value easing ...
//         Card.alpha: 0 0, 0.2 1
//         calls: 0.4 PlaySe 12, 0.8 OpenCardComplete
//         then: Wait                    # the next state; without one, it stays in this state
//         ways: {Status=2: Close}       # as soon as the number Status is 2
//       Close: {scale: 0 1, 0.3 0 wind} # without a node: the animator's own object
//
// Values: x and y (offsets from the position in the scene), turn, scale, scaleX, scaleY, width, height,
// alpha, colour (FFD400), fill, sprite (a picture's name), show (0 or 1). Easings: see KeyframeCurve. A state
// lasts until its last key or call, or for its "length" if that is longer; "cycle: 2" instead repeats it
// every 2 seconds. Calls run operations of components on the animator's object, with a number, a text or
// nothing.
class AnimatorController final : public Asset {
public:
    static const AssetKind Kind;

    struct Transition {
        std::string Parameter;
        int32_t Value = 1; // 1 for a trigger or flag that is set
        std::string To;
    };
    struct State {
        std::string Name;
        Clip Motion;
        std::string NextState;
        std::vector<Transition> Transitions;
    };

    // Reads the file, converted to JSON. Throws FormatError, which says what is wrong.
    AnimatorController(std::string name, std::string_view json);

    const State* Find(std::string_view state) const; // null when there is none
    const State& Start() const { return *Find(m_start); }
    const std::vector<Transition>& Transitions() const { return m_transitions; }
    const std::vector<State>& States() const { return m_states; }

private:
    void CheckTransitions(const std::vector<Transition>& transitions) const;

    std::string m_start;
    std::vector<Transition> m_transitions;
    std::vector<State> m_states;
};

} // namespace Engine
