#pragma once

#include "tools/figures/FigureArt.h"

#include <filesystem>

namespace YAML {
class Node;
}

namespace Tools {

struct CharacterPlan;

// A character put together: its pictures, and its figure with all animations.
class Character {
public:
    explicit Character(const CharacterPlan& plan);
    ~Character();

    const FigureArt& Art() const { return m_art; }
    const Engine::Ptr<Engine::FigureData>& Figure() const { return m_figure; }

    // Poses the figure for each portrait that its skeleton names, character_full_{number}.png and so on.
    void WritePortraits(const std::filesystem::path& outFolder) const;

private:
    void WritePortrait(const YAML::Node& portrait, const std::filesystem::path& file) const;
    void Place(cairo_t* canvas, const YAML::Node& portrait, const Engine::FigurePose& pose) const;

    int32_t m_number;
    FigureArt m_art;
    Engine::Ptr<Engine::FigureData> m_figure;
    std::unique_ptr<Drawing> m_scenery;
    std::unique_ptr<YAML::Node> m_portraits;
    float m_steps = 1; // of the drawings in one world unit
};

} // namespace Tools
