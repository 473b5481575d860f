#include "tools/figures/Character.h"

#include "tools/figures/CharacterPlan.h"
#include "tools/figures/Motions.h"
#include "tools/figures/Skeleton.h"

#include <yaml-cpp/yaml.h>

#include <cairo.h>

namespace Tools {
namespace {

constexpr float c_atlasPixels = 0.6f; // a step: sharp in the battle's close-ups and on the town map

} // namespace

Character::Character(const CharacterPlan& plan) : m_number(plan.Number) {
    for (const std::filesystem::path& drawing : plan.Drawings) m_art.Add(drawing, plan.Colours);
    m_art.Arrange(c_atlasPixels);

    const YAML::Node file = YAML::LoadFile(plan.Skeleton);
    const Skeleton skeleton(file, plan.Build);
    m_steps = skeleton.Steps();
    m_figure = skeleton.Dress(m_art);
    for (const std::filesystem::path& motions : plan.Motions) AddMotions(motions, 1 / m_steps, *m_figure);

    m_scenery = std::make_unique<Drawing>(plan.Scenery, plan.Colours);
    m_portraits = std::make_unique<YAML::Node>(file["portraits"]);
}

Character::~Character() = default;

void Character::WritePortraits(const std::filesystem::path& outFolder) const {
    for (const auto& portrait : *m_portraits) {
        const auto name = portrait.first.as<std::string>() + "_" + std::to_string(m_number) + ".png";
        WritePortrait(portrait.second, outFolder / name);
    }
}

void Character::WritePortrait(const YAML::Node& portrait, const std::filesystem::path& file) const {
    const Surface surface = MakeSurface(portrait["size"][0].as<int>(), portrait["size"][1].as<int>());
    const Canvas canvas = MakeCanvas(surface);
    Engine::FigurePose pose(m_figure);
    if (!pose.Play(portrait["animation"].as<std::string>(), false))
        throw std::runtime_error(file.stem().string() + " poses in an animation that is missing");
    pose.Advance(portrait["time"].as<float>(0));

    if (portrait["behind"]) m_scenery->Paint(canvas.get(), portrait["behind"].as<std::string>());
    cairo_save(canvas.get());
    Place(canvas.get(), portrait, pose);
    m_art.Paint(canvas.get(), pose);
    cairo_restore(canvas.get());
    if (portrait["before"]) m_scenery->Paint(canvas.get(), portrait["before"].as<std::string>());
    WritePng(surface, file);
}

// Either looks at a joint, or lets the whole figure stand on the lower edge, smaller where it would not fit.
void Character::Place(cairo_t* canvas, const YAML::Node& portrait, const Engine::FigurePose& pose) const {
    const auto width = portrait["size"][0].as<float>(), height = portrait["size"][1].as<float>();
    float pixels = portrait["scale"].as<float>() * m_steps;
    Engine::Vector2 centre;
    if (const YAML::Node at = portrait["at"]) {
        const Engine::Vector2 offset{at[1].as<float>(), at[2].as<float>()};
        centre = pose.PositionOf(at[0].as<std::string>()) + offset * (1 / m_steps);
    } else {
        const Engine::Rectangle ink = BoundsOf(pose.Pieces());
        pixels = std::min({pixels, width / ink.Width, height / ink.Height});
        centre = {ink.Centre().X, ink.Y + height / 2 / pixels};
    }
    cairo_translate(canvas, width / 2, height / 2);
    cairo_scale(canvas, pixels, -pixels);
    cairo_translate(canvas, -centre.X, -centre.Y);
}

} // namespace Tools
