#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Material.h"
#include "engine/draw/Picture.h"

#include <optional>
#include <vector>

namespace Engine {

// Sparks, dust, smoke, petals: many small pictures that fly off from an object and fade. Lengths are in the
// object's units, so the same effect serves a canvas and, scaled down, the world. Two numbers in a scene file
// mean the least and the most; chance decides between them, the same in every run.
//
//     Particles: {sprite: ui/particle_star, burst: 12, life: [0.4, 0.8], speed: [100, 300], size: [10, 30], gravity:
//     -400}
class Particles : public Drawable {
    COMPONENT(Particles)
public:
    // These reach the Particles below as well.
    void Play(); // from the beginning
    void Stop(); // nothing new comes; what flies flies on
    void AdvanceAll(float seconds);
    bool IsPlaying() const; // something comes or flies, here or below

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
    void Emit(float age, Vector2 place);
    Transform FollowObject();
    void Move(Particle& particle, float seconds) const;
    float Chance(Vector2 range);
    template <class Act> void ForEach(Act act) const;

    Ptr<Picture> m_sprite;
    float m_rate = 0;           // how many a second
    int32_t m_burst = 0;        // how many at once at the beginning
    float m_duration = 1;       // for how long they come
    bool m_isLooping = false;   // without a rate the burst comes again after each duration
    bool m_playsAtOnce = true;  // as soon as it is shown
    bool m_staysBehind = false; // what flies doesn't follow its object
    Vector2 m_life{1, 1};
    Vector2 m_area;         // where they begin, around the object's place
    float m_direction = 90; // degrees against the clock; 90 is up
    float m_spread = 360;   // degrees
    Vector2 m_flight{0, 0}; // speed at the beginning
    float m_gravity = 0;    // below 0 it pulls down
    Vector2 m_size{10, 10};
    float m_growth = 1; // its last size for its first
    Vector2 m_turn;     // degrees at the beginning
    Vector2 m_spin;     // degrees a second
    Colour m_colour;
    Colour m_lastColour{1, 1, 1, 0}; // multiplies the colour, more and more
    Material m_material = Material::Plain;
    float m_speed = 1;
    bool m_isFlippedX = false;
    Sorting m_sorting;

    std::vector<Particle> m_particles;
    float m_time = 0;                 // since the beginning
    float m_due = 0;                  // parts of a particle
    std::optional<Transform> m_place; // of its object in the world a step ago
    bool m_isEmitting = false;
    uint32_t m_chance = 1;
};

} // namespace Engine
