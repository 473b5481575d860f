#pragma once

#include "features/growth/GrowthCost.h"
#include "ui/SlidingPage.h"

#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Button;
class Label;
class OpacityGroup;
} // namespace Engine
namespace Gui {
class BarrackCharacterInfoView;
class CharacterGrid;
} // namespace Gui

namespace Gui::Barrack {

// Lists the characters that can still gain levels. The player opens the page of one, or raises several to
// their maximum level together.
class BarrackLevelupListView : public SlidingPage {
    COMPONENT(BarrackLevelupListView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    // OpenLevelupListView takes the character that the player looked at last, or null.
    using Chosen = std::function<void(const UserCharacter& character)>;
    void OpenLevelupListView(const UserCharacter& character, Chosen chosen, Callback back);

    // Returns the next (step 1) or previous (step -1) character in the list, wrapping around. A character
    // that is no longer listed counts as the one before the first.
    UserCharacter GetNeighbour(const UserCharacter& character, int32_t step) const;

    void OnCreated() override;
    void OnStart() override;

private:
    void SetHeaderInfo();
    void CloseLevelupList();
    void CharactersChanged();
    void SelecteCharacter(const UserCharacter& character);
    bool IsSelectedCharacter(const UserCharacter& character) const;
    void PreviewCharacterInfo();
    GrowthCost TotalCost() const;
    void ChangeLevelupType(bool isMulty);
    void ResetSelection();
    void OnClickMultyLevelup();
    void MultyLevelup();
    void OpenResult(size_t count);

    Engine::Ref<CharacterGrid> m_characters;
    Engine::Ref<Engine::OpacityGroup> m_characterInfoPanel, m_multyStatusPanel;
    Engine::Ref<BarrackCharacterInfoView> m_characterInfo;
    Engine::Ref<Engine::Label> m_multyMessage, m_costGold, m_mineGold;
    Engine::Ref<Engine::Button> m_singleLevelupButton, m_multyLevelupButton, m_multyResetButton,
        m_multyApplyButton;

    UserCharacter m_selectedUserCharacter; // the one the list was opened with
    std::vector<UserCharacter> m_selectedCharacterData;
    bool m_isMulty = false;
    Engine::Tween m_panelFade;
    Chosen m_chosen;
    Callback m_back;
};

} // namespace Gui::Barrack
