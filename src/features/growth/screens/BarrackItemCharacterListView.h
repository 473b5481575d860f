#pragma once

#include "features/barrack/widgets/CharacterChoicePage.h"

namespace Gui::Barrack {

// Lists all characters, to choose another one to use items on. Going back keeps the previous one.
class BarrackItemCharacterListView : public CharacterChoicePage {
    COMPONENT(BarrackItemCharacterListView)
public:
    void OpenItemCharacterListView(const UserCharacter& before, Chosen chosen);

    void OnCreated() override;

private:
    Engine::Ref<Engine::Button> m_selectButton;
    Chosen m_chosen;
};

} // namespace Gui::Barrack
