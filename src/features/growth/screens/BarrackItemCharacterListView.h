#pragma once

#include "features/barrack/widgets/CharacterChoicePage.h"

namespace Gui::Barrack {

// All characters, to choose who shall have items instead. The way back leads to whoever had them before.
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
