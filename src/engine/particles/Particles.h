#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Material.h"
#include "engine/draw/Picture.h"

#include <optional>
#include <vector>

namespace Engine {

// A particle effect, such as sparks, dust, smoke or petals: many small pictures that fly away from an object
// and fade. Lengths are in the object's units, so the same effect works on a canvas and, scaled down, in the
// world. A pair of numbers in a scene file is the range of a random value; only for the area, it is the width
// and height. The random values are the same in every run.
//
//     Particles: {sprite: ui/particle_star, burst: 12, life: [0.4, 0.8], speed: [100, 300], size: [10, 30],
//                 gravity: -400}
class Particles : public Drawable {
    COMPONENT(Particles)
public:
    // These also apply to all Particles below the object.
    void Play(); // from the start
    void Stop(); // stops emitting; existing particles keep flying
    void AdvanceAll(float seconds);
    bool IsPlaying() const; // whether particles are being emitted or still flying

    void Advance(float seconds);
    float Speed() const { return m_speed; }

    void SetSortingLayer(std::string layer) { m_sorting.Layer = std::move(layer); }
    void SetSortingOrder(int32_t order) { m_sorting.Order = order; }

    void OnEnabled() override;
    void DrawOn(Painter& painter) override;
    const Sorting* OwnSorting() const override { return &m_sorting; }

private:
    struct Particle {
        Vector2 Position, Velocity;
        float Age, Life, Size, Turn, Spin;
    };

    void Begin();
    void EmitBurst();
    void Emit(float age, Vector2 place);
    Transform FollowObject();
    void Move(Particle& particle, float seconds) const;
    float RandomIn(Vector2 range);
    template <class Act> void ForEach(Act act) const;

    Ptr<Picture> m_sprite;
    float m_rate = 0;           // particles per second
    int32_t m_burst = 0;        // particles emitted at once at the start
    float m_duration = 1;       // seconds during which they are emitted
    bool m_isLooping = false;   // without a rate, the burst repeats after each duration
    bool m_playsAtOnce = true;  // as soon as it is shown
    bool m_staysBehind = false; // flying particles don't follow the object
    Vector2 m_life{1, 1};
    Vector2 m_area;         // where they start: a rectangle centred on the object
    float m_direction = 90; // degrees anticlockwise; 90 is up
    float m_spread = 360;   // degrees
    Vector2 m_startSpeed{0, 0};
    float m_gravity = 0; // below 0 it pulls down
    Vector2 m_size{10, 10};
    float m_growth = 1; // final size relative to the initial size
    Vector2 m_turn;     // degrees at the beginning
    Vector2 m_spin;     // degrees a second
    Colour m_colour;
    Colour m_lastColour{1, 1, 1, 0}; // gradually multiplied with the colour
    Material m_material = Material::Plain;
    float m_speed = 1;
    bool m_isFlippedX = false;
    Sorting m_sorting;

    std::vector<Particle> m_particles;
    float m_time = 0;                 // since the start
    float m_due = 0;                  // the fraction of a particle still to be emitted
    std::optional<Transform> m_place; // the object's place in the world one step ago
    bool m_isEmitting = false;
    uint32_t m_randomState = 1;
};

} // namespace Engine
