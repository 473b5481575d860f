#include "tools/figures/CharacterPlan.h"

#include "MakerDigests.h"
#include "tools/pack/Files.h"
#include "tools/pack/YamlText.h"

#include <algorithm>

namespace Tools {
namespace {

CharacterPlan ReadPlan(const std::filesystem::path& source, const YAML::Node& palette,
                       const YAML::Node& entry) {
    CharacterPlan plan;
    const auto drawing = [&](const std::string& name) { return source / "drawings" / (name + ".svg"); };
    const auto motion = [&](const std::string& name) { return source / "motions" / (name + ".yaml"); };

    plan.Skeleton = source / "skeletons" / (entry["skeleton"].as<std::string>("person") + ".yaml");
    const YAML::Node skeleton = ReadYaml(plan.Skeleton);
    for (const YAML::Node& name : skeleton["drawings"])
        plan.Drawings.push_back(drawing(name.as<std::string>()));
    for (const YAML::Node& name : skeleton["motions"]) plan.Motions.push_back(motion(name.as<std::string>()));
    plan.Scenery = drawing(skeleton["scenery"].as<std::string>());

    plan.Build = entry["build"].as<std::string>("");
    const YAML::Node builds = skeleton["builds"];
    if (!plan.Build.empty() && !(builds && builds[plan.Build]))
        throw std::runtime_error("there is no build \"" + plan.Build + "\"");

    for (const auto& line : entry) {
        const auto key = line.first.as<std::string>();
        if (key == "skeleton" || key == "build" || key == "colours") continue;
        if (key == "style")
            plan.Motions.push_back(motion(line.second.as<std::string>()));
        else if (line.second.IsSequence()) // any other key is the folder of the drawings it lists
            for (const YAML::Node& name : line.second)
                plan.Drawings.push_back(drawing(key + "/" + name.as<std::string>()));
        else
            plan.Drawings.push_back(drawing(key + "/" + line.second.as<std::string>()));
    }

    // The character's own colours replace those of its skeleton.
    for (const YAML::Node& colours : {skeleton["colours"], entry["colours"]})
        for (const auto& setting : colours) {
            const auto name = setting.first.as<std::string>(), value = setting.second.as<std::string>();
            const auto colour = palette[value].as<std::string>(value); // a name in the palette, or "#RRGGBB"
            plan.Colours.Set(name, colour);
            if (name == "cloth") plan.Colours.Set("card", colour); // its background, unless "card" follows
        }
    return plan;
}

} // namespace

std::string CharacterPlan::Fingerprint() const {
    std::string content = std::string(MakerDigests::Figures) + ' ' + std::to_string(Number) + ' ' + Build +
                          '\n' + Colours.StyleSheet();
    std::vector<std::filesystem::path> files = Drawings;
    files.insert(files.end(), Motions.begin(), Motions.end());
    files.insert(files.end(), {Skeleton, Scenery});
    for (const std::filesystem::path& file : files)
        if (std::filesystem::exists(file)) content += file.filename().string() + '\n' + ReadFile(file);
    return content;
}

std::vector<CharacterPlan> ReadCharacterPlans(const std::filesystem::path& source) {
    const std::string path = source / "characters.yaml";
    const YAML::Node file = ReadYaml(path);
    std::vector<CharacterPlan> plans;
    for (const auto& entry : file["characters"]) {
        const auto number = entry.first.as<std::string>();
        try {
            plans.push_back(ReadPlan(source, file["palette"], entry.second));
            plans.back().Number = std::stoi(number);
            if (std::ranges::count(plans, plans.back().Number, &CharacterPlan::Number) > 1)
                throw std::runtime_error("another character has the same number");
        } catch (const std::exception& fault) {
            throw std::runtime_error(path + ", " + number + ": " + fault.what());
        }
    }
    return plans;
}

} // namespace Tools
