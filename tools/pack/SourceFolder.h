#pragma once

#include "engine/draw/Picture.h"
#include "tools/pack/Recipe.h"
#include "tools/scenes/SceneText.h"

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Tools {

// A folder of sources that becomes a bundle or part of one. The kind of an asset follows from its file's
// extension. Its name is the file's path in the folder without the extension, with `start` in front.
//
//     .svg      a picture; "slices.yaml" beside it may give it a border:
//               name: [left, top, right, bottom]
//     .yaml     a scene or an object template; see SceneText
//     .animator the states of an animator
//     .score    a sound: music or an effect
//     .voices   a sound for each line, with the name at its beginning
//     .data     a data asset, written in YAML
//     others    a text
class SourceFolder {
public:
    SourceFolder(std::filesystem::path folder, std::string pack, const SceneText& scenes,
                 std::string start = {});

    const std::vector<Recipe>& Recipes() const { return m_recipes; }
    const std::vector<std::string>& Failures() const { return m_failures; }

private:
    void ReadBorders(const std::filesystem::path& slices);
    void AddFile(const std::filesystem::path& file);
    void AddVoices(const std::filesystem::path& file);

    std::filesystem::path m_folder;
    std::string m_pack, m_start;
    const SceneText& m_scenes;
    std::map<std::filesystem::path, Engine::PictureBorder> m_borders; // by the picture's file
    std::vector<Recipe> m_recipes;
    std::vector<std::string> m_failures;
};

} // namespace Tools
