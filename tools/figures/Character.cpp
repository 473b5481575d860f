#include "tools/figures/Character.h"

#include "tools/figures/CairoImage.h"
#include "tools/figures/CharacterPlan.h"
#include "tools/figures/Motions.h"
#include "tools/figures/Skeleton.h"
#include "tools/pack/YamlText.h"

#include <cairo.h>

namespace Tools {
namespace {

// Pixels per world unit: enough for the battle's close-ups and the town map.
constexpr float Sharpness = 160;
constexpr float SpaceAbove = 3; // free pixels above a hat

} // namespace

Character::Character(const CharacterPlan& plan) {
    for (const std::filesystem::path& drawing : plan.Drawings) m_art.Add(drawing, plan.Colours);
    const YAML::Node file = ReadYaml(plan.Skeleton);
    const Skeleton skeleton(file, plan.Build);
    m_steps = skeleton.Steps();                          // drawing units per world unit
    const auto enlargement = file["shown"].as<float>(1); // the game shows some figures larger than others
    m_art.Arrange(Sharpness * enlargement / m_steps);    // in pixels per drawing unit
    m_figure = skeleton.MakeFigure(m_art);
    for (const std::filesystem::path& motions : plan.Motions) AddMotions(motions, 1 / m_steps, *m_figure);
    RemoveKeysAfterEnd(*m_figure);

    m_scenery = std::make_unique<Drawing>(plan.Scenery, plan.Colours);
    for (const YAML::Node& portrait : file["portraits"]) {
        // Awakened characters have portraits of their own, numbered from 1000.
        const int32_t number = portrait["from"].as<int32_t>(0) + plan.Number;
        m_portraits[portrait["name"].as<std::string>() + "_" + std::to_string(number)] = portrait;
    }
}

std::vector<std::string> Character::Portraits() const {
    std::vector<std::string> names;
    for (const auto& [name, portrait] : m_portraits) names.push_back(name);
    return names;
}

Engine::Pixels Character::PaintPortrait(const std::string& name) const {
    const YAML::Node& portrait = m_portraits.at(name);
    const CairoImage image(portrait["size"][0].as<int>(), portrait["size"][1].as<int>());
    Engine::FigurePose pose(m_figure);
    const auto animation = portrait["animation"].as<std::string>();
    const bool exists = pose.Play(animation, /*isLooping=*/false);
    if (!exists)
        throw std::runtime_error(name + " needs the animation \"" + animation + "\", which doesn't exist");
    pose.Advance(portrait["time"].as<float>(0));

    if (portrait["behind"]) m_scenery->Paint(image.Canvas(), portrait["behind"].as<std::string>());
    cairo_save(image.Canvas());
    Place(image.Canvas(), portrait, pose);
    m_art.Paint(image.Canvas(), pose);
    cairo_restore(image.Canvas());
    if (portrait["before"]) m_scenery->Paint(image.Canvas(), portrait["before"].as<std::string>());
    return image.Result();
}

// Centres the portrait on a joint, or places the whole figure at the lower edge, made smaller if necessary.
void Character::Place(cairo_t* canvas, const YAML::Node& portrait, const Engine::FigurePose& pose) const {
    const auto width = portrait["size"][0].as<float>(), height = portrait["size"][1].as<float>();
    float scale = portrait["scale"].as<float>() * m_steps; // pixels per world unit
    Engine::Vector2 centre;
    if (const YAML::Node at = portrait["at"]) {
        const Engine::Vector2 joint = pose.PositionOf(at[0].as<std::string>());
        Engine::Vector2 offset = Engine::Vector2{at[1].as<float>(), at[2].as<float>()} * (1 / m_steps);
        if (const YAML::Node least = portrait["least"]) { // scaled down if needed, so that hats fit in
            const float roomAboveJoint = height / 2 + offset.Y * scale - SpaceAbove;
            const float fitting = roomAboveJoint / (m_figure->Bounds.Top() - joint.Y);
            const float usual = scale;
            scale = std::clamp(fitting, least.as<float>() * m_steps, usual);
            offset = offset * (usual / scale); // the joint keeps its place in the picture
        }
        centre = joint + offset;
    } else {
        const auto margin = portrait["margin"].as<float>(0);
        const Engine::Rectangle ink = BoundsOf(pose.Pieces());
        scale = std::min({scale, (width - 2 * margin) / ink.Width, (height - 2 * margin) / ink.Height});
        centre = {ink.Centre().X, ink.Y + (height / 2 - margin) / scale};
    }
    cairo_translate(canvas, width / 2, height / 2);
    cairo_scale(canvas, scale, -scale); // y points up in the figure, but down on the canvas
    cairo_translate(canvas, -centre.X, -centre.Y);
}

} // namespace Tools
