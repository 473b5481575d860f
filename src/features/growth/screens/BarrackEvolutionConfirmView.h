#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
class RankThumbnailHandler;
} // namespace Gui

namespace Gui::Barrack {

// Asks for confirmation before a character awakens, and shows the price and the effect.
class BarrackEvolutionConfirmView : public Core::BaseBehaviour {
    COMPONENT(BarrackEvolutionConfirmView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    // Stays open after `confirmed`: the caller closes it once the server has agreed.
    void OpenEvolotionPopup(const UserCharacter& character, Callback confirmed);
    void Close();

    void OnCreated() override;

private:
    void ShowCost();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<CommonCharacterIconHandler> m_characterIcon;
    Engine::Ref<Engine::Label> m_title, m_characterName, m_nickname, m_maxLevelBefore, m_maxLevelAfter,
        m_maxLoyaltyBefore, m_maxLoyaltyAfter, m_costGold, m_mineGold;
    Engine::Ref<RankThumbnailHandler> m_rankBefore, m_rankAfter;
    Engine::Ref<Engine::Button> m_cancelButton, m_confirmButton, m_maskButton;

    UserCharacter m_character;
};

} // namespace Gui::Barrack
