#pragma once

#include "features/character/widgets/CharacterGrid.h"
#include "ui/SlidingPage.h"

namespace Engine {
class Button;
}
namespace Gui {
class BarrackCharacterInfoView;
}

namespace Gui::Barrack {

// A page where the player chooses one character, and sees beside the list what that one is worth.
class CharacterChoicePage : public SlidingPage {
    COMPONENT(CharacterChoicePage)
public:
    using UserCharacter = CharacterGridActions::UserCharacter;
    using Chosen = std::function<void(const UserCharacter& character)>;

protected:
    // Who stands in the list, and with which masks, if not all with that of the selected one.
    void Initialize(CharacterGridActions actions = {});
    // A way on for the selected character: the page is gone by then.
    void Lead(Engine::Ref<Engine::Button> button, Chosen chosen);
    void ShowCharacters(const UserCharacter& selected);
    bool IsSelectedCharacter(const UserCharacter& character) const;

private:
    void SelectCharacter(const UserCharacter& character);
    void PreviewCharacterInfo();

    Engine::Ref<CharacterGrid> m_characters;
    Engine::Ref<BarrackCharacterInfoView> m_characterInfo;
    std::vector<Engine::Ref<Engine::Button>> m_ways;
    UserCharacter m_selectedCharacter;
};

} // namespace Gui::Barrack
