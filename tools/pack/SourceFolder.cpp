#include "tools/pack/SourceFolder.h"

#include "MakerDigests.h"
#include "engine/animation/AnimatorController.h"
#include "tools/pack/Files.h"
#include "tools/pack/YamlText.h"
#include "tools/pictures/Svg.h"
#include "tools/sounds/Score.h"
#include "tools/sounds/Studio.h"
#include "tools/sounds/VoiceBook.h"
#include "tools/sounds/VorbisWriter.h"

namespace Tools {
namespace {

constexpr std::string_view SlicesName = "slices.yaml";

std::string TextOf(Engine::PictureBorder border) {
    std::string text;
    for (const float edge : {border.Left, border.Bottom, border.Right, border.Top})
        text += std::to_string(edge) + ' ';
    return text;
}

// Returns an animator as JSON. Throws if the game couldn't load it.
std::string ReadAnimator(const std::filesystem::path& file, const std::string& name) {
    const std::string json = ToJson(ReadYaml(file));
    try {
        Engine::AnimatorController(name, json);
    } catch (const std::exception& fault) {
        throw std::runtime_error(file.string() + ": " + fault.what());
    }
    return json;
}

} // namespace

SourceFolder::SourceFolder(std::filesystem::path folder, std::string pack, const SceneText& scenes,
                           std::string start)
    : m_folder(std::move(folder)), m_pack(std::move(pack)), m_start(std::move(start)), m_scenes(scenes) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(m_folder))
        if (entry.is_regular_file() && !entry.path().filename().string().starts_with('.'))
            files.push_back(entry.path());
    // The borders must be known before the pictures.
    std::ranges::sort(files, {}, [](const std::filesystem::path& file) {
        return std::pair(file.filename() != SlicesName, file);
    });
    for (const std::filesystem::path& file : files) {
        try {
            if (file.filename() == SlicesName)
                ReadBorders(file);
            else
                AddFile(file);
        } catch (const std::exception& error) {
            m_failures.emplace_back(error.what());
        }
    }
}

void SourceFolder::ReadBorders(const std::filesystem::path& slices) {
    for (const auto& entry : ReadYaml(slices)) {
        const std::string& name = entry.first.Scalar();
        const std::filesystem::path picture = slices.parent_path() / (name + ".svg");
        std::vector<float> edges;
        if (!YAML::convert<std::vector<float>>::decode(entry.second, edges) || edges.size() != 4)
            m_failures.emplace_back(
                SourceError(slices, entry.first.Mark(), "expected four numbers: left, top, right, bottom")
                    .what());
        else if (!std::filesystem::exists(picture))
            m_failures.emplace_back(
                SourceError(slices, entry.first.Mark(), "there is no picture " + name + ".svg").what());
        else
            m_borders[picture] = {.Left = edges[0], .Bottom = edges[3], .Right = edges[2], .Top = edges[1]};
    }
}

void SourceFolder::AddFile(const std::filesystem::path& file) {
    const std::string text = ReadFile(file);
    const std::string name = m_start + file.lexically_relative(m_folder).replace_extension().generic_string();
    // The recipes run later and on other threads, so they copy what they need.
    const auto makeAsset = [name, pack = m_pack](std::string kind, std::span<const std::byte> bytes) {
        return std::vector<MadeAsset>{{name, std::move(kind), Engine::StoredBytes::Make(bytes), pack}};
    };
    std::string key = m_pack + '\n' + name + '\n';
    if (file.extension() == ".svg") {
        const Engine::PictureBorder border = m_borders[file]; // most pictures have none
        key.append(MakerDigests::Pictures).append(TextOf(border)).append(text);
        const auto make = [=] {
            return makeAsset("picture", Engine::Picture::Pack(DrawSvg(file, text), border));
        };
        m_recipes.push_back({std::move(key), make});
    } else if (file.extension() == ".yaml") {
        // The key covers all scene parts, since the file may use any of them.
        key.append(MakerDigests::Scenes).append(m_scenes.Fingerprint()).append(text);
        const auto make = [=, &scenes = m_scenes] { // the build keeps them until all recipes have run
            const std::string packed = scenes.Pack(file, text);
            return makeAsset("template", std::as_bytes(std::span(packed)));
        };
        m_recipes.push_back({std::move(key), make});
    } else if (file.extension() == ".animator") {
        const auto make = [=] {
            const std::string json = ReadAnimator(file, name);
            return makeAsset("animator", std::as_bytes(std::span(json)));
        };
        m_recipes.push_back({key + "animator\n" + text, make});
    } else if (file.extension() == ".data") {
        const std::string json = ToJson(ReadYaml(file));
        const auto make = [=] { return makeAsset("data", std::as_bytes(std::span(json))); };
        m_recipes.push_back({key + "data\n" + json, make});
    } else if (file.extension() == ".score") {
        key.append(MakerDigests::Sounds).append(Score::TextOf(file));
        const auto make = [=] { return makeAsset("sound", WriteVorbis(Record(Score::Read(file)))); };
        m_recipes.push_back({std::move(key), make});
    } else if (file.extension() == ".voices") {
        AddVoices(file);
    } else {
        const auto make = [=] { return makeAsset("text", std::as_bytes(std::span(text))); };
        m_recipes.push_back({key + "text\n" + text, make});
    }
}

void SourceFolder::AddVoices(const std::filesystem::path& file) {
    const std::filesystem::path folder = file.parent_path().lexically_relative(m_folder);
    for (const VoiceBook::Line& line : VoiceBook::Read(file).Lines) {
        const std::string name = m_start + (folder / line.Name).lexically_normal().generic_string();
        const std::string key =
            m_pack + '\n' + name + '\n' + std::string(MakerDigests::Sounds) + line.About + '\n' + line.Text;
        const auto make = [line, name, pack = m_pack] {
            const std::vector<std::byte> sound = WriteVorbis(line.Speak());
            return std::vector<MadeAsset>{{name, "sound", Engine::StoredBytes::Make(sound), pack}};
        };
        m_recipes.push_back({key, make});
    }
}

} // namespace Tools
