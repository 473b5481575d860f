#include "tools/sounds/CharacterVoices.h"

#include "MakerDigests.h"
#include "engine/text/Utf.h"
#include "tools/pack/YamlText.h"
#include "tools/sounds/ScoreError.h"
#include "tools/sounds/VoiceBook.h"
#include "tools/sounds/VorbisWriter.h"

namespace Tools {
namespace {

// "BattleStart" and 2 give "battlestart_2".
std::string ClipName(std::string_view situation, size_t number) {
    return Engine::LowerCase(situation) + '_' + std::to_string(number);
}

std::vector<MadeAsset> Record(const std::string& pack, const Speaker& speaker, const YAML::Node& way) {
    std::vector<MadeAsset> assets;
    const auto add = [&](std::string name, std::string kind, std::span<const std::byte> bytes) {
        assets.push_back({std::move(name), std::move(kind), Engine::StoredBytes::Make(bytes), pack});
    };
    YAML::Node table; // the names of each situation's clips
    for (const auto& entry : way) {
        const std::string& situation = entry.first.Scalar();
        for (const YAML::Node& line : entry.second) {
            const std::string name = ClipName(situation, table[situation].size() + 1);
            table[situation].push_back(name);
            try {
                add(name, "sound", WriteVorbis(Speak(speaker, line.Scalar())));
            } catch (const ScoreError& error) {
                throw ScoreError(pack + ", " + situation + ": " + error.what());
            }
        }
    }
    const std::string json = ToJson(table);
    add(pack, "data", std::as_bytes(std::span(json)));
    return assets;
}

} // namespace

std::vector<Recipe> CharacterVoices(const std::filesystem::path& file) {
    const YAML::Node all = ReadYaml(file);
    std::vector<Recipe> recipes;
    for (const auto& hero : all["heroes"]) {
        Speaker speaker;
        YAML::Node way;
        try {
            for (const auto& setting : hero.second)
                if (setting.first.Scalar() == "way")
                    way = all["ways"][setting.second.Scalar()];
                else
                    speaker.Set(setting.first.Scalar(), setting.second.as<float>());
        } catch (const std::exception& error) {
            throw SourceError(file, hero.first.Mark(), error.what());
        }
        if (!way.IsMap()) throw SourceError(file, hero.first.Mark(), "\"way\" must be one of the \"ways\"");
        const std::string pack = "voice_asset_" + hero.first.Scalar();
        // Recipes run in parallel, but YAML nodes aren't thread-safe, so each recipe reads a text of its own.
        const std::string lines = YAML::Dump(way);
        recipes.push_back({pack + std::string(MakerDigests::Sounds) + YAML::Dump(hero.second) + lines,
                           [=] { return Record(pack, speaker, YAML::Load(lines)); }});
    }
    return recipes;
}

} // namespace Tools
