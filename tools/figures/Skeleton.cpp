#include "tools/figures/Skeleton.h"

#include "engine/figure/FigurePose.h"
#include "tools/figures/FigureArt.h"

#include <yaml-cpp/yaml.h>

#include <limits>

namespace Tools {

using Engine::FigureData;
using Engine::Rectangle;
using Engine::Vector2;

Skeleton::Skeleton(const YAML::Node& file, const std::string& build) : m_steps(file["steps"].as<float>()) {
    YAML::Node scales; // by bone
    if (!build.empty()) scales = file["builds"][build];
    const auto readPoint = [](const YAML::Node& point) {
        return Vector2{point[0].as<float>(), point[1].as<float>()};
    };

    // All drawings face right. Figures that face left get a root bone that mirrors everything, movements
    // included.
    const Vector2 feet = readPoint(file["bones"].begin()->second["at"]);
    if (file["faces"].as<std::string>("right") == "left")
        m_bones.push_back({.Name = "mirror", .Parent = -1, .Joint = feet, .Drawn = feet, .Scale = {-1, 1}});
    const int32_t outermost = static_cast<int32_t>(m_bones.size()) - 1; // the mirror, or -1 for no parent

    for (const auto& entry : file["bones"]) {
        const auto name = entry.first.as<std::string>();
        const YAML::Node& bone = entry.second;
        const float scale = (scales[name] ? scales[name] : bone["scale"]).as<float>(1);
        m_bones.push_back({.Name = name,
                           .Parent = bone["in"] ? FindBone(bone["in"].as<std::string>()) : outermost,
                           .Joint = readPoint(bone["at"]),
                           .Drawn = readPoint(bone["drawn"] ? bone["drawn"] : bone["at"]),
                           .Scale = {scale, scale}});
    }

    for (const YAML::Node& slot : file["slots"]) {
        const float tint = slot["tint"].as<float>(1);
        m_slots.push_back({.Name = slot["name"].as<std::string>(),
                           .Bone = FindBone(slot["bone"].as<std::string>()),
                           .Model = slot["like"].as<std::string>(""),
                           .Tint = {tint, tint, tint, 1},
                           .IsLoose = slot["loose"].as<bool>(false),
                           .IsHidden = slot["hidden"].as<bool>(false)});
    }
}

int32_t Skeleton::FindBone(const std::string& name) const {
    for (size_t i = 0; i < m_bones.size(); ++i)
        if (m_bones[i].Name == name) return static_cast<int32_t>(i);
    throw std::runtime_error("there is no bone \"" + name + "\"");
}

Engine::Ptr<FigureData> Skeleton::MakeFigure(const FigureArt& art) const {
    auto figure = Engine::MakePtr<FigureData>();
    for (const Bone& bone : m_bones) {
        const bool isRoot = bone.Parent < 0;
        const Vector2 origin = isRoot ? bone.Joint : m_bones[static_cast<size_t>(bone.Parent)].Joint;
        const Vector2 offset = bone.Joint - origin; // y points down in the drawings, but up in the figure
        figure->Bones.push_back(
            {bone.Name, bone.Parent, Vector2{offset.X, -offset.Y} * (1 / m_steps), bone.Scale});
    }
    for (const Slot& slot : m_slots) {
        FigureData::Slot& target = figure->Slots.emplace_back();
        target.Name = slot.Name;
        target.Bone = slot.Bone;
        target.Pictures = Collect(art, slot.Name, slot.Bone);
        if (target.Pictures.empty() && !slot.Model.empty()) { // shows the pictures of another slot
            const auto model = std::find_if(m_slots.begin(), m_slots.end(),
                                            [&](const Slot& other) { return other.Name == slot.Model; });
            if (model == m_slots.end()) throw std::runtime_error("there is no slot \"" + slot.Model + "\"");
            target.Pictures = Collect(art, slot.Model, model->Bone);
            target.Tint = slot.Tint;
        }
        for (size_t i = 0; i < target.Pictures.size(); ++i)
            if (target.Pictures[i].Name == "usual" && !slot.IsHidden) target.Shown = static_cast<int32_t>(i);
    }
    figure->Bounds = Measure(*figure);
    return figure;
}

std::vector<FigureData::Picture> Skeleton::Collect(const FigureArt& art, const std::string& slot,
                                                   int32_t bone) const {
    const Vector2 joint = m_bones[static_cast<size_t>(bone)].Drawn;
    std::vector<FigureData::Picture> pictures;
    for (const FigureArt::Picture& picture : art.Pictures()) {
        const size_t point = picture.Name.find('.'); // "slot" or "slot.look"
        if (picture.Name.substr(0, point) != slot) continue;
        const Rectangle& place = picture.InDrawing;
        // The figure places the picture from the joint, in world units, and with y pointing up.
        pictures.push_back({point == std::string::npos ? "usual" : picture.Name.substr(point + 1),
                            picture.InAtlas,
                            {(place.X - joint.X) / m_steps, (joint.Y - place.Top()) / m_steps,
                             place.Width / m_steps, place.Height / m_steps}});
    }
    return pictures;
}

Rectangle Skeleton::Measure(const FigureData& figure) const {
    auto body = Engine::MakePtr<FigureData>();
    body->Bones = figure.Bones;
    for (size_t i = 0; i < m_slots.size(); ++i)
        if (!m_slots[i].IsLoose) body->Slots.push_back(figure.Slots[i]);
    const Rectangle ink = BoundsOf(Engine::FigurePose(body).Pieces());
    return {ink.X, 0, ink.Width, ink.Top()}; // 0 even for floating figures: heights count from the ground
}

} // namespace Tools
