#pragma once

#include "engine/figure/FigureData.h"

#include <string>
#include <vector>

namespace YAML {
class Node;
}

namespace Tools {

class FigureArt;

// The bones that many figures share, and the order in which their pictures are drawn. Its file says where
// each joint is in the drawings; the figure's feet are at the first bone.
class Skeleton {
public:
    Skeleton(const YAML::Node& file, const std::string& build);

    // Drawing units per world unit.
    float Steps() const { return m_steps; }

    // Returns a figure with bones, slots and pictures, but without animations.
    Engine::Ptr<Engine::FigureData> MakeFigure(const FigureArt& art) const;

private:
    struct Bone {
        std::string Name;
        int32_t Parent;
        Engine::Vector2 Joint; // in the drawings
        Engine::Vector2 Drawn; // the joint in its pictures; differs if they were drawn for another skeleton
        Engine::Vector2 Scale;
    };
    struct Slot {
        std::string Name;
        int32_t Bone;
        std::string Model; // the slot whose pictures it shows when it has none of its own
        Engine::Colour Tint;
        bool IsLoose;  // carried, not part of the body
        bool IsHidden; // until an animation shows it
    };

    int32_t FindBone(const std::string& name) const;
    std::vector<Engine::FigureData::Picture> Collect(const FigureArt& art, const std::string& slot,
                                                     int32_t bone) const;
    Engine::Rectangle Measure(const Engine::FigureData& figure) const;

    float m_steps;
    std::vector<Bone> m_bones;
    std::vector<Slot> m_slots;
};

} // namespace Tools
