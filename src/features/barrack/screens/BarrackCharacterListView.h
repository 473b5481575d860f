#pragma once

#include "engine/Ptr.h"
#include "features/barrack/screens/SlidingPage.h"
#include "records/CharacterTypes.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class BarrackCharacterInfoView;
class CharaFilterSortController;
class CharacterGrid;
} // namespace Gui

namespace Gui::Barrack {

// All characters of the player, and ways on for the selected one, who stays selected while those are gone.
class BarrackCharacterListView : public SlidingPage {
    COMPONENT(BarrackCharacterListView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    void OnCreated() override;
    // With a battle type, the filter shows that one alone as long as the list is open.
    void OpenCharacterListView(Callback back, Core::BattleActionType only = Core::BattleActionType::None);
    void ReturnToCharacterList(const UserCharacter& selected);

private:
    void CloseCharacterListView();
    void SelectCharacter(const UserCharacter& character);
    bool IsSelectedItem(const UserCharacter& character) const;
    void PreviewCharacterInfo();

    Engine::Ref<CharacterGrid> m_characters;
    Engine::Ref<CharaFilterSortController> m_charaFilterSortController;
    Engine::Ref<Engine::Label> m_characterAmount;
    Engine::Ref<BarrackCharacterInfoView> m_characterInfoView;
    Engine::Ref<Engine::Button> m_equipmentButton, m_charaDetailButton;

    Callback m_back;
    UserCharacter m_selectedCharacterData;
    bool m_resetFilter = false;
};

} // namespace Gui::Barrack
