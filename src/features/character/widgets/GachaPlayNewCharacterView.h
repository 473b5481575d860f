#pragma once

#include "features/character/widgets/GachaPlayCharactersView.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

class StandingCharacter;

// Presents new characters with their stars and a few words of their own (the part gacha/NewCharacters).
class GachaPlayNewCharacterView : public GachaPlayCharactersView {
    COMPONENT(GachaPlayNewCharacterView)
protected:
    void Reset() override;
    Engine::Routine Preview(const Character& character, const UnloadListAction& addUnloadList) override;

private:
    void ShowRarity(int32_t stars);

    Engine::Ref<Engine::SceneObject> newTransform, rarityTransform;
    std::vector<Engine::Ref<Engine::SceneObject>> rarities;    // the stars
    std::vector<Engine::Ref<Engine::SceneObject>> rarityTexts; // one text per number of stars
    Engine::Ref<Engine::Label> NickName, CharacterName;
    Engine::Ref<StandingCharacter> miniCharacter;
    Engine::Ref<Engine::SceneObject> scenarioParent; // the frame around the next three
    Engine::Ref<Engine::Image> characterAttribute;
    Engine::Ref<Engine::Label> characterNameText, characterCommentText;
};

} // namespace Gui
