#pragma once

#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"
#include "ui/AssetPlace.h"

#include <vector>

namespace Engine {
class Image;
class Picture;
} // namespace Engine

namespace Gui {

// Characters walk across the screen, and a word falls into their way letter by letter: who sets out, who has
// come through (the part CharacterMarch).
class CharacterMarch : public Core::BaseBehaviour {
    COMPONENT(CharacterMarch)
public:
    using UnloadListAction = AssetPlaceBase::UnloadListAction;
    // In seconds, whatever the game's speed.
    struct Pace {
        float UntilWord; // from the first step on
        float WordStays; // from when it begins to fall
    };

    void OnCreated() override;
    // Touches are off until it is over. The word is one of those that the part holds; up to five can walk.
    void Play(const std::vector<int32_t>& characterIds, size_t word, Pace pace,
              const UnloadListAction& addUnloadList, Callback over);

private:
    void Prepare(size_t word);
    void PlaceCharacter(size_t place, int32_t characterId, const UnloadListAction& addUnloadList);
    void Walk(size_t word, Pace pace);
    void DropWord(size_t word);
    void Close();

    Engine::Ref<Engine::SceneObject> m_windowPanel;
    Engine::Ref<Engine::Image> m_panelBg;
    std::vector<Engine::Ref<Engine::SceneObject>> m_Characters; // where each walks
    std::vector<Engine::Ref<Engine::SceneObject>> m_words;      // whose letters are their children
    AssetPlace<Engine::Picture> m_ground{*this};
    Callback m_FinishCallback;
    InputLock m_input;
};

} // namespace Gui
