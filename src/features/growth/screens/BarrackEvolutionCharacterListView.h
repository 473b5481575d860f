#pragma once

#include "features/barrack/widgets/CharacterChoicePage.h"

namespace Gui::Barrack {

// Lists the characters that can still awaken, and marks those for which materials are missing.
class BarrackEvolutionCharacterListView : public CharacterChoicePage {
    COMPONENT(BarrackEvolutionCharacterListView)
public:
    void OpenEvolutionCharacterListView(const UserCharacter& selected, Chosen chosen, Callback back);

    void OnCreated() override;
    void OnStart() override;

private:
    Engine::Ref<Engine::Button> m_selectButton;
    Chosen m_chosen;
    Callback m_back;
};

} // namespace Gui::Barrack
