#include "tools/figures/FigureBuilder.h"

#include "tools/figures/Character.h"

namespace Tools {
namespace {

// Makes the template of a scene object that shows the figure.
MadeAsset MakeTemplate(const std::string& name) {
    const std::string text = R"([{"name":")" + name + R"(","with":{"Figure":{"figure":")" + name + R"("}}}])";
    return {name, "template", Engine::StoredBytes::Make(std::as_bytes(std::span(text))), name};
}

MadeAsset MakePicture(const std::string& name, const Engine::Pixels& pixels) {
    return {name, "picture", Engine::StoredBytes::Make(Engine::Picture::Pack(pixels, {})), name};
}

std::vector<MadeAsset> Make(const CharacterPlan& plan) {
    const Character character(plan);
    const std::string name = "u" + std::to_string(plan.Number);
    std::vector<MadeAsset> assets;
    assets.push_back(MakeTemplate(name));
    assets.push_back({name, "figure", Engine::StoredBytes::Make(character.Figure()->Write()), name});
    assets.push_back(MakePicture(name, character.Art().PaintAtlas()));
    for (const std::string& portrait : character.Portraits())
        assets.push_back(MakePicture(portrait, character.PaintPortrait(portrait)));
    return assets;
}

} // namespace

FigureBuilder::FigureBuilder(const std::filesystem::path& sourceFolder)
    : m_plans(ReadCharacterPlans(sourceFolder)) {}

std::vector<MadeAsset> FigureBuilder::Build(int32_t number) const {
    for (const CharacterPlan& plan : m_plans)
        if (plan.Number == number) return Make(plan);
    throw std::runtime_error("there is no character " + std::to_string(number));
}

std::vector<Recipe> FigureBuilder::Recipes() const {
    std::vector<Recipe> recipes;
    for (const CharacterPlan& plan : m_plans)
        recipes.push_back({plan.Fingerprint(), [plan] { return Make(plan); }});
    return recipes;
}

} // namespace Tools
