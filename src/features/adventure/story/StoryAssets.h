#pragma once

#include "engine/assets/Asset.h"

#include <map>
#include <memory>
#include <string>

namespace Gui::Adventure {

class StoryScript;

// What a story shows and lets hear, fetched before it begins, so that nothing arrives late. What can't be had
// is left out.
class StoryAssets {
public:
    void Fetch(const StoryScript& script);
    bool IsComplete() const { return !m_fetched || m_fetched->Awaited == 0; }

    // By the name that the script uses; a figure by its number. Empty when it is not there.
    template <class T> Engine::Ptr<T> Find(const std::string& name) const {
        const auto found = m_fetched->Assets.find(name);
        return found == m_fetched->Assets.end() ? nullptr : std::dynamic_pointer_cast<T>(found->second);
    }

    static std::string MusicName(const std::string& mood) { return "music_adv_" + mood; }

private:
    // Outlives a story that ends while something is still on its way.
    struct Fetched {
        int32_t Awaited = 0;
        std::map<std::string, std::shared_ptr<Engine::Object>> Assets;
    };
    void Fetch(const std::string& name, const std::string& bundle, const std::string& asset,
               const Engine::AssetKind& kind);

    std::shared_ptr<Fetched> m_fetched;
};

} // namespace Gui::Adventure
