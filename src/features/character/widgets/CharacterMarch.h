#pragma once

#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"
#include "ui/AssetSlot.h"

#include <vector>

namespace Engine {
class Image;
class Picture;
} // namespace Engine

namespace Gui {

// An animation for a departure or a success: characters walk across the screen while a word drops in letter
// by letter (the part CharacterMarch).
class CharacterMarch : public Core::BaseBehaviour {
    COMPONENT(CharacterMarch)
public:
    using UnloadListAction = AssetSlotBase::UnloadListAction;
    // In seconds of real time, whatever the game speed.
    struct Pace {
        float UntilWord; // from the first step until the word drops
        float WordStays; // from then until the end
    };

    void OnCreated() override;
    // Touches are disabled until it ends. `word` is an index into m_words; at most five characters walk.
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
    std::vector<Engine::Ref<Engine::SceneObject>> m_Characters; // the parent of each walking figure
    std::vector<Engine::Ref<Engine::SceneObject>> m_words;      // each with its letters as children
    AssetSlot<Engine::Picture> m_ground{*this};
    Callback m_FinishCallback;
    InputLock m_input;
};

} // namespace Gui
