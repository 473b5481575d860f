#pragma once

#include "engine/assets/Asset.h"

#include <map>
#include <memory>
#include <string>

namespace Gui::Adventure {

class StoryScript;

// The pictures, figures and sounds of a story, loaded before it starts so that nothing arrives late. Assets
// that can't be loaded are left out.
class StoryAssets {
public:
    void Fetch(const StoryScript& script);
    bool IsComplete() const { return !m_fetched || m_fetched->PendingCount == 0; }

    // Returns an asset by its name in the script, a figure by its number, or music by its MusicName. Null if
    // it is missing.
    template <class T> Engine::Ptr<T> Find(const std::string& name) const {
        const auto found = m_fetched->Assets.find(name);
        return found == m_fetched->Assets.end() ? nullptr : std::dynamic_pointer_cast<T>(found->second);
    }

    static std::string MusicName(const std::string& mood) { return "music_adv_" + mood; }

private:
    // Shared with the requests in progress, which may outlive the story.
    struct Fetched {
        int32_t PendingCount = 0;
        std::map<std::string, std::shared_ptr<Engine::Object>> Assets;
    };
    void Fetch(const std::string& name, const std::string& bundle, const std::string& asset,
               const Engine::AssetKind& kind);

    std::shared_ptr<Fetched> m_fetched;
};

} // namespace Gui::Adventure
