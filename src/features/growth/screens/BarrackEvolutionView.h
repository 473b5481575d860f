#pragma once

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
class CharacterGains;
class GettingResourcesView;
class MaterialIcon;
} // namespace Gui

namespace Gui::Barrack {

class BarrackCharacterImageHandler;
class BarrackEvolutionConfirmView;

// Shows what a character's next awakening requires, and awakens the character.
class BarrackEvolutionView : public SlidingPage {
    COMPONENT(BarrackEvolutionView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Returned = std::function<void(const UserCharacter& character)>;

    // `changeCharacter` runs when the player wants to choose another one, after the page is hidden.
    void OpenEvolutionView(const UserCharacter& character, Returned returned, Returned changeCharacter);

    void OnCreated() override;
    void OnStart() override;

private:
    void UpdateEvolutionIcon(); // shows the button for a promotion or for an awakening
    void ShowMaterials();
    void ShowCost();
    void OnClickMaterial(int32_t itemId, int32_t needed);
    void OnClickEvolution();
    void Evolution();
    void OpenResult(bool hasNewEquipmentSlot);
    void ResultFinished();

    Engine::Ref<BarrackCharacterImageHandler> m_characterCard;
    std::vector<Engine::Ref<MaterialIcon>> m_evolutionMaterialHandlers;
    Engine::Ref<Engine::Label> m_costGold, m_mineGold;
    Engine::Ref<Engine::Button> m_EvolutionButton, m_AwakeningButton, m_changeCharacterButton, m_helpButton;
    Engine::Ref<Engine::SceneObject> m_noNextStep;
    Engine::Ref<Engine::SceneObject> m_maskCanvas; // covers the page between two results
    Engine::Ref<BarrackEvolutionConfirmView> m_confirmView;
    Engine::Ref<GettingResourcesView> m_gettingResourcesView;
    Engine::Ref<CharacterGains> m_cutinView;

    UserCharacter m_selectedUserCharacter;
    std::vector<int32_t> m_materialItemIds; // of the next step
    bool m_canEvolution = false;
    Returned m_returned, m_changeCharacter;
};

} // namespace Gui::Barrack
