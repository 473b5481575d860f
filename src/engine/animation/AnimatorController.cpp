#include "engine/animation/AnimatorController.h"

#include "engine/assets/Bundle.h"
#include "engine/data/Json.h"
#include "engine/text/Format.h"

namespace Engine {
namespace {

std::vector<AnimatorController::Transition> ReadTransitions(const Json& text) {
    std::vector<AnimatorController::Transition> transitions;
    for (const auto& [condition, target] : text.Members()) {
        // Either "Status=2" or only a name, for a trigger or flag that is set.
        const size_t equals = condition.find('=');
        AnimatorController::Transition transition{.Parameter = condition.substr(0, equals),
                                                  .To = std::string(target.Text())};
        if (equals != std::string::npos)
            transition.Value = static_cast<int32_t>(ReadFloat(condition.substr(equals + 1)));
        transitions.push_back(std::move(transition));
    }
    return transitions;
}

} // namespace

const AssetKind AnimatorController::Kind{
    "animator",
    [](const std::string& name, SharedBytes bytes) -> AssetMaker {
        return [name, bytes](Bundle& home) {
            Ptr<AnimatorController> controller = MakePtr<AnimatorController>(name, bytes.Text());
            for (State& state : controller->m_states)
                for (const std::string& picture : state.Motion.PictureNames)
                    state.Motion.Pictures.push_back(home.Load<Picture>(picture));
            return controller;
        };
    },
};

AnimatorController::AnimatorController(std::string name, std::string_view json) : Asset(std::move(name)) {
    const Json text = Json::Parse(json);
    if (!text) throw FormatError("expected \"start\" and \"states\"");
    for (const auto& [state, motion] : text["states"].Members()) {
        try {
            m_states.push_back({.Name = state,
                                .Motion = Clip::Read(motion),
                                .NextState = std::string(motion["then"].Text()),
                                .Transitions = ReadTransitions(motion["ways"])});
        } catch (const FormatError& fault) {
            throw FormatError("state " + state + ": " + fault.what());
        }
    }
    m_start = text["start"].Text();
    m_transitions = ReadTransitions(text["ways"]);
    if (!Find(m_start)) throw FormatError("it starts in an unknown state: \"" + m_start + "\"");
    CheckTransitions(m_transitions);
    for (const State& state : m_states) {
        CheckTransitions(state.Transitions);
        if (!state.NextState.empty() && !Find(state.NextState))
            throw FormatError("there is no state " + state.NextState);
    }
}

void AnimatorController::CheckTransitions(const std::vector<Transition>& transitions) const {
    for (const Transition& transition : transitions)
        if (!Find(transition.To)) throw FormatError("there is no state " + transition.To);
}

const AnimatorController::State* AnimatorController::Find(std::string_view state) const {
    for (const State& candidate : m_states)
        if (candidate.Name == state) return &candidate;
    return nullptr;
}

} // namespace Engine
