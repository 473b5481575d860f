#include "engine/animation/Animator.h"

#include "engine/Guard.h"
#include "engine/Log.h"
#include "engine/animation/AnimatedComponents.h"
#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/draw/SpriteRenderer.h"

namespace Engine {
namespace {

// Stops endless loops of states that follow one another without taking any time.
constexpr int MaxStatesPerStep = 16;

void SetColour(SceneObject& node, Clip::Value part, float value) {
    const auto change = [&](auto& target) {
        Colour colour = target.GetColour();
        if (part == Clip::Value::Red) colour.R = value;
        if (part == Clip::Value::Green) colour.G = value;
        if (part == Clip::Value::Blue) colour.B = value;
        target.SetColour(colour);
    };
    if (const Ref<Graphic> graphic = node.GetComponent<Graphic>())
        change(*graphic);
    else if (const Ref<SpriteRenderer> sprite = node.GetComponent<SpriteRenderer>())
        change(*sprite);
}

void SetAlpha(SceneObject& node, float alpha) {
    if (const Ref<OpacityGroup> group = node.GetComponent<OpacityGroup>())
        group->SetAlpha(alpha);
    else if (const Ref<Graphic> graphic = node.GetComponent<Graphic>())
        graphic->SetAlpha(alpha);
    else if (const Ref<SpriteRenderer> sprite = node.GetComponent<SpriteRenderer>())
        sprite->SetColour(sprite->GetColour().WithAlpha(alpha));
}

void SetSprite(SceneObject& node, const Ptr<Picture>& picture) {
    if (const Ref<Image> image = node.GetComponent<Image>())
        image->SetSprite(picture);
    else if (const Ref<SpriteRenderer> sprite = node.GetComponent<SpriteRenderer>())
        sprite->SetSprite(picture);
}

} // namespace

COMPONENT_TYPE(Animator, Component, OPTIONAL_FIELD("controller", m_controller),
               OPTIONAL_FIELD("speed", m_speed));

void Animator::SetController(Ptr<AnimatorController> controller) {
    m_controller = std::move(controller);
    Reset();
}

void Animator::OnEnabled() {
    AnimatedComponents<Animator>::Register(*this);
    // Remembers where all nodes are before the first animation moves them.
    if (m_controller)
        for (const AnimatorController::State& state : m_controller->States())
            for (const Clip::Track& track : state.Motion.Tracks) PlaceOf(track.Node);
}

void Animator::OnDisabled() {
    if (!Host().IsActive()) Reset();
}

void Animator::Reset() {
    m_state = nullptr;
    ++m_entries;
}

const std::string& Animator::CurrentState() const {
    static const std::string none;
    return m_state ? m_state->Name : m_controller ? m_controller->Start().Name : none;
}

float Animator::NormalisedTime() const {
    if (!m_state) return 0;
    return m_state->Motion.Length > 0 ? static_cast<float>(m_time / m_state->Motion.Length) : 1;
}

int32_t Animator::GetInteger(const std::string& parameter) const {
    const auto found = m_parameters.find(parameter);
    return found == m_parameters.end() ? 0 : found->second.Value;
}

void Animator::Play(const std::string& state) {
    const AnimatorController::State* found = m_controller ? m_controller->Find(state) : nullptr;
    if (found)
        Enter(*found);
    else
        Log::Warning("animator " + Host().Path() + " has no state " + state);
}

void Animator::Enter(const AnimatorController::State& state) {
    const Ptr<AnimatorController> kept = m_controller; // listeners may replace it
    const AnimatorController::State* const before = std::exchange(m_state, &state);
    m_time = 0;
    m_isAtStart = true;
    const uint32_t entry = ++m_entries;
    Pose();
    // No notices if the same state starts again, or if the pose has hidden the animator or changed its state.
    if (before == &state || m_entries != entry) return;

    const std::vector<Component*> components = Host().Components();
    const auto tell = [&](void (AnimatorListener::*notice)(Animator&, const std::string&),
                          const std::string& name) {
        for (Component* component : components) {
            if (m_entries != entry || IsGone()) return;
            auto* const listener = dynamic_cast<AnimatorListener*>(component);
            if (listener && component->IsActiveAndEnabled())
                Guard(component, [&] { (listener->*notice)(*this, name); });
        }
    };
    if (before) tell(&AnimatorListener::OnStateExit, before->Name);
    tell(&AnimatorListener::OnStateEnter, state.Name);
}

bool Animator::TryTransitions(const std::vector<AnimatorController::Transition>& transitions) {
    const bool areFromAnyState = &transitions == &m_controller->Transitions();
    for (const AnimatorController::Transition& transition : transitions) {
        const auto parameter = m_parameters.find(transition.Parameter);
        const int32_t value = parameter == m_parameters.end() ? 0 : parameter->second.Value;
        if (value != transition.Value) continue;
        if (areFromAnyState && transition.To == m_state->Name) continue; // it is there already
        if (parameter != m_parameters.end() && parameter->second.IsTrigger) m_parameters.erase(parameter);
        Enter(*m_controller->Find(transition.To));
        return true;
    }
    return false;
}

void Animator::Advance(float seconds) {
    const Ptr<AnimatorController> controller = m_controller;
    if (!controller) return;
    if (!m_state) Enter(controller->Start());
    for (int count = 0; count < MaxStatesPerStep; ++count) {
        // Listeners may destroy the animator, hide it or replace its controller.
        if (IsGone() || !m_state || m_controller != controller) return;
        if (TryTransitions(m_state->Transitions) || TryTransitions(controller->Transitions())) continue;
        const AnimatorController::State& state = *m_state;
        const uint32_t entry = m_entries; // rises when a callback changes the state
        const double secondsLeft = m_time + seconds - state.Motion.Length;
        const bool goesOn = !state.NextState.empty() && secondsLeft >= 0;
        MoveTo(goesOn ? state.Motion.Length : m_time + seconds);
        if (m_entries != entry || !goesOn || IsGone()) return;
        seconds = static_cast<float>(secondsLeft);
        Enter(*controller->Find(state.NextState));
    }
}

void Animator::MoveTo(double time) {
    const uint32_t entry = m_entries;
    const double from = std::exchange(m_time, time);
    Pose(); // which may hide this animator
    if (m_entries != entry || time <= from) return;
    if (std::exchange(m_isAtStart, false)) CallBetween(-1, 0); // the calls at 0 seconds
    if (m_entries == entry) CallBetween(from, m_time);
}

// Makes the calls that are due after `from` and up to `to`. A cycle repeats its calls in every round.
void Animator::CallBetween(double from, double to) {
    const Clip& motion = m_state->Motion;
    const uint32_t entry = m_entries;
    const float length = motion.Length;
    const double firstRound = motion.IsCycle && from >= 0 ? std::floor(from / length) : 0;
    for (double round = firstRound; round * length <= to; ++round) {
        for (const Clip::Call& call : motion.Calls) {
            const double time = round * length + call.Time;
            if (time <= from || time > to) continue;
            if (!Host().Send(call.Operation, call.With))
                Log::Warning("animator " + Host().Path() + " calls an unknown function: " + call.Operation);
            // The call may have changed the state or destroyed the animator.
            if (m_entries != entry || IsGone()) return;
        }
        if (!motion.IsCycle) return;
    }
}

Animator::Place* Animator::PlaceOf(const std::string& node) {
    const auto [place, isNew] = m_places.try_emplace(node);
    // Also searches again for a node that was missing or has been destroyed since.
    if (!place->second.Node) {
        place->second.Node = node.empty() ? Ref<SceneObject>(Host()) : Host().Find(node);
        if (place->second.Node)
            place->second.Position = place->second.Node->AnchoredPosition();
        else if (isNew)
            Log::Warning("animator " + Host().Path() + " can't find the node " + node);
    }
    return place->second.Node ? &place->second : nullptr;
}

void Animator::Pose() {
    const Clip& motion = m_state->Motion;
    const auto time = static_cast<float>(motion.IsCycle ? std::fmod(m_time, motion.Length) : m_time);
    for (const Clip::Track& track : motion.Tracks) {
        Place* const place = PlaceOf(track.Node);
        if (!place) continue;
        SceneObject& node = *place->Node;
        const float value = track.Line.At(time);
        switch (track.Moves) {
        case Clip::Value::X:
            node.SetAnchoredPosition({place->Position.X + value, node.AnchoredPosition().Y});
            break;
        case Clip::Value::Y:
            node.SetAnchoredPosition({node.AnchoredPosition().X, place->Position.Y + value});
            break;
        case Clip::Value::Turn:
            node.SetLocalRotation({node.LocalRotation().X, node.LocalRotation().Y, value});
            break;
        case Clip::Value::ScaleX:
            node.SetLocalScale({value, node.LocalScale().Y, node.LocalScale().Z});
            break;
        case Clip::Value::ScaleY:
            node.SetLocalScale({node.LocalScale().X, value, node.LocalScale().Z});
            break;
        case Clip::Value::Width:
            node.SetSize({value, node.Size().Y});
            break;
        case Clip::Value::Height:
            node.SetSize({node.Size().X, value});
            break;
        case Clip::Value::Alpha:
            SetAlpha(node, value);
            break;
        case Clip::Value::Red:
        case Clip::Value::Green:
        case Clip::Value::Blue:
            SetColour(node, track.Moves, value);
            break;
        case Clip::Value::Fill:
            if (const Ref<Image> image = node.GetComponent<Image>()) image->SetFill(value);
            break;
        case Clip::Value::Shown:
            node.SetActive(track.Line.LastAt(time) != 0);
            break;
        case Clip::Value::Sprite: // the value is an index
            SetSprite(node, motion.Pictures.at(static_cast<size_t>(track.Line.LastAt(time))));
            break;
        }
    }
}

} // namespace Engine
