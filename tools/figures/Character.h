#pragma once

#include "tools/figures/FigureArt.h"

#include <yaml-cpp/yaml.h>

#include <map>
#include <string>
#include <vector>

namespace Tools {

struct CharacterPlan;

// A character put together: its pictures, and its figure with all animations.
class Character {
public:
    explicit Character(const CharacterPlan& plan);

    const FigureArt& Art() const { return m_art; }
    const Engine::Ptr<Engine::FigureData>& Figure() const { return m_figure; }

    // The pictures of it that its skeleton asks for, by the names of their assets: "character_full_101".
    std::vector<std::string> Portraits() const;
    Engine::Pixels PaintPortrait(const std::string& name) const;

private:
    void Place(cairo_t* canvas, const YAML::Node& portrait, const Engine::FigurePose& pose) const;

    FigureArt m_art;
    Engine::Ptr<Engine::FigureData> m_figure;
    std::unique_ptr<Drawing> m_scenery;
    std::map<std::string, YAML::Node> m_portraits;
    float m_steps = 1; // of the drawings in one world unit
};

} // namespace Tools
