#pragma once

#include "tools/figures/FigureArt.h"

#include <yaml-cpp/yaml.h>

#include <map>
#include <string>
#include <vector>

namespace Tools {

struct CharacterPlan;

// A finished character: its pictures, and its figure with all animations.
class Character {
public:
    explicit Character(const CharacterPlan& plan);

    const FigureArt& Art() const { return m_art; }
    const Engine::Ptr<Engine::FigureData>& Figure() const { return m_figure; }

    // Returns the asset names of the portraits that its skeleton defines, such as "character_full_101".
    std::vector<std::string> Portraits() const;
    Engine::Pixels PaintPortrait(const std::string& name) const;

private:
    void Place(cairo_t* canvas, const YAML::Node& portrait, const Engine::FigurePose& pose) const;

    FigureArt m_art;
    Engine::Ptr<Engine::FigureData> m_figure;
    std::unique_ptr<Drawing> m_scenery;
    std::map<std::string, YAML::Node> m_portraits;
    float m_steps = 1; // drawing units per world unit
};

} // namespace Tools
