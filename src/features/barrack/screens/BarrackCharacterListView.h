#pragma once

#include "features/barrack/widgets/CharacterChoicePage.h"
#include "records/CharacterTypes.h"

namespace Gui {
class CharaFilterSortController;
}

namespace Gui::Barrack {

// All characters of the player, with buttons to other pages for the selected one. It is still selected when
// the player comes back.
class BarrackCharacterListView : public CharacterChoicePage {
    COMPONENT(BarrackCharacterListView)
public:
    void OnCreated() override;
    // With a battle type, the filter shows only that type as long as the list is open.
    void OpenCharacterListView(Callback back, Core::BattleActionType only = Core::BattleActionType::None);
    void ReturnToCharacterList(const UserCharacter& selected);

private:
    void CloseCharacterListView();

    Engine::Ref<CharaFilterSortController> m_charaFilterSortController;
    Engine::Ref<Engine::Button> m_equipmentButton, m_charaDetailButton;

    Callback m_back;
    bool m_resetFilter = false;
};

} // namespace Gui::Barrack
