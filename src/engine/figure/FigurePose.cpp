#include "engine/figure/FigurePose.h"

#include <numbers>

namespace Engine {
namespace {

// The state of a slot after an animation's tracks have been applied.
struct SlotState {
    float Alpha = 1;
    int32_t Shown = -1;
};

template <class Limbs>
void Apply(const FigureData::Track& track, float time, Limbs& limbs, std::vector<SlotState>& slots) {
    const float value = track.Changes == FigureData::Channel::Shown
                            ? KeyframeCurve::LastValueAt(track.Keys, time)
                            : KeyframeCurve::ValueAt(track.Keys, time);
    const auto target = static_cast<size_t>(track.Target);
    switch (track.Changes) {
    case FigureData::Channel::Turn:
        limbs[target].Turn += value;
        break;
    case FigureData::Channel::X:
        limbs[target].Position.X += value;
        break;
    case FigureData::Channel::Y:
        limbs[target].Position.Y += value;
        break;
    case FigureData::Channel::ScaleX:
        limbs[target].Scale.X *= value;
        break;
    case FigureData::Channel::ScaleY:
        limbs[target].Scale.Y *= value;
        break;
    case FigureData::Channel::Alpha:
        slots[target].Alpha *= value;
        break;
    case FigureData::Channel::Shown:
        slots[target].Shown = static_cast<int32_t>(value);
        break;
    }
}

} // namespace

Transform FigurePose::Limb::InParent() const {
    const float angle = Turn * std::numbers::pi_v<float> / 180;
    const float cos = std::cos(angle), sin = std::sin(angle);
    return {cos * Scale.X, sin * Scale.X, -sin * Scale.Y, cos * Scale.Y, Position.X, Position.Y};
}

FigurePose::FigurePose(Ptr<const FigureData> figure) : m_figure(std::move(figure)) {
    ResetToSetup();
}

bool FigurePose::Play(std::string_view name, bool isLooping) {
    const FigureData::Animation* animation = m_figure->FindAnimation(name);
    if (!animation) return false;
    // Blends from the pose that is shown now.
    if (m_blendTime > 0 && m_shown) {
        Arrange();
        m_lastLimbs = m_limbs;
        m_blendPassed = 0;
    }
    m_animation = animation;
    m_isLooping = isLooping;
    m_isOver = false;
    m_time = 0;
    m_nextEvent = 0;
    ++m_playNumber;
    Show(m_animation, 0);
    return true;
}

const std::string& FigurePose::CurrentAnimation() const {
    static const std::string none;
    return m_animation ? m_animation->Name : none;
}

void FigurePose::Advance(float seconds, const Listener& listener) {
    if (!m_animation) return;
    const uint32_t playNumber = m_playNumber;
    m_time += std::max(seconds, 0.0f);
    m_blendPassed += std::max(seconds, 0.0f);
    while (!m_isOver) {
        PassEvents(listener);
        if (playNumber != m_playNumber) return; // the listener has played another animation
        if (m_time < m_animation->Length) break;
        if (m_isLooping) {
            m_time -= m_animation->Length;
            m_nextEvent = 0;
        } else {
            m_isOver = true;
        }
        if (listener) listener(Notice::Completed, m_animation->Name);
        if (playNumber != m_playNumber) return;
    }
    Show(m_animation, std::min(m_time, m_animation->Length));
}

void FigurePose::PassEvents(const Listener& listener) {
    const uint32_t playNumber = m_playNumber;
    while (playNumber == m_playNumber && m_nextEvent < m_animation->Events.size()) {
        const FigureData::KeyEvent& event = m_animation->Events[m_nextEvent];
        if (event.Time > m_time) return;
        ++m_nextEvent;
        if (listener) listener(Notice::KeyEvent, event.Name);
    }
}

std::span<const FigurePiece> FigurePose::Pieces() const {
    Arrange();
    return m_pieces;
}

Vector2 FigurePose::PositionOf(std::string_view name) const {
    Arrange();
    for (size_t i = 0; i < m_bones.size(); ++i)
        if (m_figure->Bones[i].Name == name) return {m_bones[i].X, m_bones[i].Y};
    return {};
}

void FigurePose::ResetToSetup() {
    Show(nullptr, 0);
}

void FigurePose::Show(const FigureData::Animation* animation, float time) {
    m_shown = animation;
    m_shownTime = time;
    m_isArranged = false;
}

void FigurePose::Arrange() const {
    if (std::exchange(m_isArranged, true)) return;

    // The set-up pose, changed by the animation and blended with the last one.
    m_limbs.clear();
    for (const FigureData::Bone& bone : m_figure->Bones)
        m_limbs.push_back({.Turn = 0, .Position = bone.Position, .Scale = bone.Scale});
    std::vector<SlotState> slots;
    slots.reserve(m_figure->Slots.size());
    for (const FigureData::Slot& slot : m_figure->Slots) slots.push_back({.Alpha = 1, .Shown = slot.Shown});
    if (m_shown)
        for (const FigureData::Track& track : m_shown->Tracks) Apply(track, m_shownTime, m_limbs, slots);
    if (m_shown && m_blendPassed < m_blendTime && !m_lastLimbs.empty()) {
        const float shareOfLast = 1 - m_blendPassed / m_blendTime;
        for (size_t i = 0; i < m_limbs.size(); ++i) {
            Limb& limb = m_limbs[i];
            const Limb& last = m_lastLimbs[i];
            limb.Turn = std::lerp(limb.Turn, last.Turn, shareOfLast);
            limb.Position = limb.Position + (last.Position - limb.Position) * shareOfLast;
            limb.Scale = limb.Scale + (last.Scale - limb.Scale) * shareOfLast;
        }
    }

    m_bones.clear();
    for (size_t i = 0; i < m_limbs.size(); ++i) {
        const int32_t parent = m_figure->Bones[i].Parent;
        const Transform inParent = m_limbs[i].InParent();
        m_bones.push_back(parent < 0 ? inParent : m_bones[static_cast<size_t>(parent)] * inParent);
    }

    m_pieces.clear();
    for (size_t i = 0; i < slots.size(); ++i) {
        const FigureData::Slot& slot = m_figure->Slots[i];
        if (slots[i].Shown < 0 || slots[i].Alpha <= 0) continue;
        const FigureData::Picture& picture = slot.Pictures[static_cast<size_t>(slots[i].Shown)];
        const Rectangle& place = picture.Placement;
        const Transform onBone{place.Width, 0, 0, place.Height, place.X, place.Y};
        m_pieces.push_back({.Source = picture.Source,
                            .Placement = m_bones[static_cast<size_t>(slot.Bone)] * onBone,
                            .Tint = slot.Tint.WithAlpha(slot.Tint.A * slots[i].Alpha)});
    }
}

Rectangle BoundsOf(std::span<const FigurePiece> pieces) {
    if (pieces.empty()) return {};
    Vector2 least = pieces[0].Placement.Apply({0, 0});
    Vector2 most = least;
    for (const FigurePiece& piece : pieces)
        for (const Vector2 corner : {Vector2{0, 0}, Vector2{1, 0}, Vector2{0, 1}, Vector2{1, 1}}) {
            const Vector2 point = piece.Placement.Apply(corner);
            least = {std::min(least.X, point.X), std::min(least.Y, point.Y)};
            most = {std::max(most.X, point.X), std::max(most.Y, point.Y)};
        }
    return {least.X, least.Y, most.X - least.X, most.Y - least.Y};
}

size_t CountKeyEvents(const FigureData& figure, std::string_view name) {
    const FigureData::Animation* animation = figure.FindAnimation(name);
    return animation ? animation->Events.size() : 0;
}

} // namespace Engine
