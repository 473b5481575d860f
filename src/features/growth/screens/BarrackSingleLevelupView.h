#pragma once

#include "features/growth/BarrackLimitupViewParams.h"
#include "features/growth/GrowthCost.h"
#include "ui/SlidingPage.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {
class CountPicker;
}

namespace Gui::Barrack {

class BarrackCharacterImageHandler;

// Raises one character by as many levels as the player chooses and can pay for, with a preview of its stats.
class BarrackSingleLevelupView : public SlidingPage {
    COMPONENT(BarrackSingleLevelupView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Returned = std::function<void(const UserCharacter& character)>;
    // Returns the character before (-1) or after (1) this one in the list where it was chosen.
    using Neighbour = std::function<UserCharacter(const UserCharacter& character, int32_t step)>;

    // Without `neighbour` there are no arrows.
    void OpenSingleLevelupWindow(const UserCharacter& character, Returned returned, Neighbour neighbour = {});

    void OnCreated() override;
    void OnStart() override;

private:
    void SetCharacter(const UserCharacter& character);
    void CloseSingleLevelupWindow();
    void OnClickArrow(int32_t step);
    void OnClickLevelup();
    void Levelup();
    void LevelupFinished();

    int32_t LevelupCount() const;
    void ShowChoice();
    void ShowPrice();
    void PreviewParameters();

    Engine::Ref<BarrackCharacterImageHandler> m_characterCard;
    Engine::Ref<CountPicker> m_level; // the level to reach
    Engine::Ref<Engine::Label> m_total, m_hp, m_attack, m_defense, m_costGold, m_mineGold;
    Engine::Ref<Engine::Button> m_levelupButton, m_leftArrow, m_rightArrow, m_helpButton;

    UserCharacter m_selectedUserCharacter;
    BarrackLimitupViewParams m_beforeParams;
    GrowthCost m_totalCost;
    Returned m_returned;
    Neighbour m_neighbour;
};

} // namespace Gui::Barrack
