#pragma once

#include "features/barrack/screens/SlidingPage.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class BarrackCharacterInfoView;
class CharacterGrid;
} // namespace Gui

namespace Gui::Barrack {

// The characters that can still awaken. Whoever lacks materials for it is marked.
class BarrackEvolutionCharacterListView : public SlidingPage {
    COMPONENT(BarrackEvolutionCharacterListView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Chosen = std::function<void(const UserCharacter& character)>;

    void OpenEvolutionCharacterListView(const UserCharacter& selected, Chosen chosen, Callback back);

    void OnCreated() override;
    void OnStart() override;

private:
    void CharactersChanged();
    bool IsSelectedCharacter(const UserCharacter& character) const;
    void SelecteCharacter(const UserCharacter& character);
    void PreviewCharacterInfo();

    Engine::Ref<CharacterGrid> m_characters;
    Engine::Ref<Engine::Label> m_characterAmount;
    Engine::Ref<BarrackCharacterInfoView> m_characterInfo;
    Engine::Ref<Engine::Button> m_selectButton;

    UserCharacter m_selectedUserCharacter;
    Chosen m_chosen;
    Callback m_back;
};

} // namespace Gui::Barrack
