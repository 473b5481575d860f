#include "engine/particles/Particles.h"

#include "engine/animation/AnimatedComponents.h"
#include "engine/draw/Painter.h"

#include <numbers>

namespace Engine {
namespace {

constexpr size_t MaxParticles = 2000;
constexpr float Radians = std::numbers::pi_v<float> / 180;

} // namespace

COMPONENT_TYPE(Particles, Drawable, OPTIONAL_FIELD("sprite", m_sprite), OPTIONAL_FIELD("rate", m_rate),
               OPTIONAL_FIELD("burst", m_burst), OPTIONAL_FIELD("duration", m_duration),
               OPTIONAL_FIELD("loop", m_isLooping), OPTIONAL_FIELD("plays", m_playsAtOnce),
               OPTIONAL_FIELD("staysBehind", m_staysBehind), OPTIONAL_FIELD("life", m_life),
               OPTIONAL_FIELD("area", m_area), OPTIONAL_FIELD("direction", m_direction),
               OPTIONAL_FIELD("spread", m_spread), OPTIONAL_FIELD("speed", m_startSpeed),
               OPTIONAL_FIELD("gravity", m_gravity), OPTIONAL_FIELD("size", m_size),
               OPTIONAL_FIELD("growth", m_growth), OPTIONAL_FIELD("turn", m_turn),
               OPTIONAL_FIELD("spin", m_spin), OPTIONAL_FIELD("colour", m_colour),
               OPTIONAL_FIELD("lastColour", m_lastColour), OPTIONAL_FIELD("material", m_material),
               OPTIONAL_FIELD("flipX", m_isFlippedX), OPTIONAL_FIELD("sortingLayer", m_sorting.Layer),
               OPTIONAL_FIELD("order", m_sorting.Order));

template <class Act> void Particles::ForEach(Act act) const {
    for (const Ref<Particles>& each : Host().GetComponentsBelow<Particles>(/*withHidden=*/true)) act(*each);
}

void Particles::Play() {
    ForEach([](Particles& each) { each.Begin(); });
}

void Particles::Stop() {
    ForEach([](Particles& each) { each.m_isEmitting = false; });
}

void Particles::AdvanceAll(float seconds) {
    ForEach([&](Particles& each) { each.Advance(seconds); });
}

bool Particles::IsPlaying() const {
    bool isPlaying = false;
    ForEach([&](const Particles& each) { isPlaying |= each.m_isEmitting || !each.m_particles.empty(); });
    return isPlaying;
}

void Particles::OnEnabled() {
    AnimatedComponents<Particles>::Register(*this);
    if (m_playsAtOnce) Begin();
}

void Particles::Begin() {
    m_particles.clear();
    m_time = m_due = 0;
    m_randomState = 1; // the same random values every time
    m_isEmitting = true;
    m_place.reset();
    EmitBurst();
}

void Particles::EmitBurst() {
    for (int32_t count = 0; count < m_burst; ++count) Emit(/*age=*/0, /*place=*/{});
}

// With m_staysBehind, keeps flying particles where they are in the world, and returns where the object was
// one step ago.
Transform Particles::FollowObject() {
    if (!m_staysBehind) return {};
    const Transform now = Host().WorldTransform();
    const Transform before = now.Inverse() * m_place.value_or(now);
    m_place = now;
    for (Particle& particle : m_particles) {
        particle.Position = before.Apply(particle.Position);
        particle.Velocity = before.Turn(particle.Velocity);
    }
    return before;
}

void Particles::Advance(float seconds) {
    const Transform before = FollowObject();
    for (Particle& particle : m_particles) Move(particle, seconds);
    std::erase_if(m_particles, [](const Particle& particle) { return particle.Age >= particle.Life; });
    if (!m_isEmitting) return;

    const float emittingSeconds = m_isLooping ? seconds : std::clamp(m_duration - m_time, 0.0f, seconds);
    m_time += seconds;
    m_isEmitting = m_isLooping || m_time < m_duration;
    if (m_isLooping && m_rate == 0 && m_time >= m_duration) { // without a rate, the burst repeats
        m_time = 0;
        EmitBurst();
    }

    // Particles that were due within this step have been flying since, from where the object was then.
    m_due += m_rate * emittingSeconds;
    const Vector2 wayBackPerSecond = before.Apply({}) * (seconds > 0 ? 1 / seconds : 0);
    for (; m_due >= 1 && m_particles.size() < MaxParticles; --m_due) {
        const float age = (m_due - 1) / m_rate;
        Emit(age, wayBackPerSecond * age);
    }
    m_due -= std::floor(m_due); // those above the limit are never emitted
}

void Particles::Emit(float age, Vector2 place) {
    const float angle = (m_direction + RandomIn({-m_spread / 2, m_spread / 2})) * Radians;
    const float speed = RandomIn(m_startSpeed);
    Particle particle{.Position = place + Vector2{RandomIn({-m_area.X / 2, m_area.X / 2}),
                                                  RandomIn({-m_area.Y / 2, m_area.Y / 2})},
                      .Velocity = {std::cos(angle) * speed, std::sin(angle) * speed},
                      .Life = std::max(0.01f, RandomIn(m_life)),
                      .Size = RandomIn(m_size),
                      .Turn = RandomIn(m_turn),
                      .Spin = RandomIn(m_spin)};
    Move(particle, age);
    if (particle.Age >= particle.Life) return; // already over within a long step
    m_particles.push_back(particle);
}

void Particles::Move(Particle& particle, float seconds) const {
    const float pull = m_gravity * seconds;
    particle.Position = particle.Position + particle.Velocity * seconds + Vector2{0, pull * seconds / 2};
    particle.Velocity.Y += pull;
    particle.Turn += particle.Spin * seconds;
    particle.Age += seconds;
}

void Particles::DrawOn(Painter& painter) {
    if (!m_sprite || m_sprite->IsReleased()) return;
    const Vector2 pixels = m_sprite->Size();
    const Vector2 flip{m_isFlippedX ? -1.0f : 1.0f, 1};
    for (const Particle& particle : m_particles) {
        const float lived = particle.Age / particle.Life; // from 0 to 1
        const Colour last = m_colour * m_lastColour;
        const auto mix = [lived](float start, float end) { return start + (end - start) * lived; };
        const Colour colour{mix(m_colour.R, last.R), mix(m_colour.G, last.G), mix(m_colour.B, last.B),
                            mix(m_colour.A, last.A)};
        const float scale = particle.Size * mix(1, m_growth) / pixels.X;
        const float cosine = std::cos(particle.Turn * Radians) * scale,
                    sine = std::sin(particle.Turn * Radians) * scale;
        const Vector2 place = particle.Position * flip;
        const Transform turned{cosine, sine, -sine, cosine, place.X, place.Y};
        const Transform centred{1, 0, 0, 1, -pixels.X / 2, -pixels.Y / 2};
        painter.DrawPart(*m_sprite, {0, 0, pixels.X, pixels.Y}, turned * centred, colour, m_material);
    }
}

// Mixes the bits of a counter.
float Particles::RandomIn(Vector2 range) {
    m_randomState += 0x9e3779b9;
    uint32_t mixed = (m_randomState ^ m_randomState >> 16) * 0x85ebca6b;
    mixed = (mixed ^ mixed >> 13) * 0xc2b2ae35;
    return range.X + (range.Y - range.X) * static_cast<float>(mixed >> 8) / (1 << 24);
}

} // namespace Engine
