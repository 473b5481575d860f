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

// A page where the player selects one character from a list, with its details shown beside it.
class CharacterChoicePage : public SlidingPage {
    COMPONENT(CharacterChoicePage)
public:
    using UserCharacter = CharacterGridActions::UserCharacter;
    using Chosen = std::function<void(const UserCharacter& character)>;

protected:
    // `actions` can restrict the list and set masks. By default, all characters are listed, and only the
    // selected one has a mask.
    void Initialize(CharacterGridActions actions = {});
    // Makes the button close this page and then call `chosen` with the selected character.
    void AddChoiceButton(Engine::Ref<Engine::Button> button, Chosen chosen);
    void ShowCharacters(const UserCharacter& selected);
    bool IsSelectedCharacter(const UserCharacter& character) const;

private:
    void SelectCharacter(const UserCharacter& character);
    void PreviewCharacterInfo();

    Engine::Ref<CharacterGrid> m_characters;
    Engine::Ref<BarrackCharacterInfoView> m_characterInfo;
    std::vector<Engine::Ref<Engine::Button>> m_choiceButtons;
    UserCharacter m_selectedCharacter;
};

} // namespace Gui::Barrack
