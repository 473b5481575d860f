#pragma once

#include "engine/Ptr.h"
#include "ui/SlidingPage.h"

#include <vector>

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
class CommonCharacterIconHandler;
} // namespace Gui

namespace Gui::Barrack {

// Releases characters for silver, several at once. Characters that are in use or protected can't be selected;
// a mask on their icon shows why.
class BarrackSellView : public SlidingPage {
    COMPONENT(BarrackSellView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    void OnCreated() override;
    void OpenSellView(Callback back);

private:
    void OnClickCharIcon(const UserCharacter& character);
    void Mark(const UserCharacter& character, CommonCharacterIconHandler& icon) const;
    bool IsSelectedCharacter(const UserCharacter& character) const;
    void ResetSellInfo();
    void ListChanged(); // deselects characters that are no longer listed or can't be released now
    void ShowSelection();
    int32_t GetTotalSellGold() const;

    void OnClickSellCharacter();
    void Confirm();
    void StartSell();
    void OpenSellFinishMessage(int32_t sellGold);

    Engine::Ref<CharacterGrid> m_characters;
    Engine::Ref<Engine::Label> m_sellGold, m_mineGold;
    Engine::Ref<BarrackCharacterInfoView> m_characterInfoView;
    Engine::Ref<Engine::Button> m_resetSelectButton, m_sellButton;

    Callback m_back;
    std::vector<UserCharacter> m_selectedCharacterData;
    UserCharacter m_selectedUserCharacter; // tapped last, chosen or not
};

} // namespace Gui::Barrack
