#pragma once

#include "tools/bundles/BundleRules.h"
#include "tools/pack/RecipeRunner.h"
#include "tools/scenes/SceneText.h"

#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace Tools {

// Turns content/ into everything that the game loads:
//
//     scenes/            in "builtin.pack", as "scenes/NAME"
//     parts/             used by scenes and templates
//     builtin/           one file of built-in resources, "builtin.pack"
//     figures/           the characters, each in bundles of its own
//     sounds/            the heroes' voices, a bundle for each hero
//     master/            only the lettering for battles
//     bundles/NAME/      a bundle for the asset server, "assetbundles/Android/NAME", and its entry in the
//                        list of bundles; or "Tutorial/NAME" if it comes with the program
//     settings/          the built-in resource "environment"; see Places::Settings
//
// Unchanged files are left alone. Sources with errors are left out.
class ContentBuild {
public:
    struct Places {
        std::filesystem::path Source, Target;
        std::filesystem::path Settings; // copy of settings/local.yaml with this machine's secrets
        std::filesystem::path Store;    // cached results, shared by all build trees
    };
    explicit ContentBuild(Places places);

    // Returns one line for each error, "file:line: reason" where the line is known.
    std::vector<std::string> Run();

private:
    struct Written {
        std::string Digest;
        int64_t Version = 0; // rises with every change
    };

    void Gather();
    void AddFigures();
    void AddVoices();
    void AddLettering();
    void Add(const std::function<std::vector<Recipe>()>& read);
    MadeAsset MakeEnvironment() const;
    void AddFolder(const std::filesystem::path& folder, const std::string& pack,
                   const std::string& start = {});
    void WritePacks();
    void WritePack(const std::string& name, std::vector<MadeAsset>& assets);
    void RemoveOthers() const;
    void WriteList() const;
    std::filesystem::path FileOf(const std::string& pack) const;

    Places m_places;
    BundleRules m_rules;
    SceneText m_scenes;
    RecipeRunner m_recipeRunner;
    std::vector<Recipe> m_recipes;
    std::vector<std::string> m_failures;
    std::map<std::string, Written> m_before, m_written; // by pack
};

} // namespace Tools
