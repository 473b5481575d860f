#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Barrack {

class BarrackEquipSkillView;
class BarrackEvolutionCharacterListView;
class BarrackEvolutionView;
class BarrackItemCharacterListView;
class BarrackLevelupListView;
class BarrackSingleLevelupView;
class BarrackSkillLevelupView;
class BarrackUseItemView;

// The barrack's pages where characters grow, and the navigation between them. Callers decide where going back
// leads.
class GrowthPages : public Core::BaseBehaviour {
    COMPONENT(GrowthPages)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Returned = std::function<void(const UserCharacter& character)>; // with its latest record

    void OpenLevelupList(Callback back);
    void OpenLevelup(const UserCharacter& character, Returned returned);
    void OpenEvolutionList(Callback back);
    void OpenEvolution(const UserCharacter& character, Returned returned);

    void OpenUseItem(const UserCharacter& character, Returned returned);
    // Opens the skill in that slot, or the choice of one if the slot is free.
    void OpenSkill(const UserCharacter& character, int32_t position, Returned returned);

private:
    void ReturnToLevelupList(const UserCharacter& character, Callback back);
    void ReturnToEvolutionList(const UserCharacter& character, Callback back);

    Engine::Ref<BarrackLevelupListView> m_levelupListView;
    Engine::Ref<BarrackSingleLevelupView> m_singleLevelupView;
    Engine::Ref<BarrackEvolutionCharacterListView> m_evolutionCharacterListView;
    Engine::Ref<BarrackEvolutionView> m_evolutionView;
    Engine::Ref<BarrackUseItemView> m_useItemView;
    Engine::Ref<BarrackItemCharacterListView> m_itemCharacterListView;
    Engine::Ref<BarrackEquipSkillView> m_equipSkillView;
    Engine::Ref<BarrackSkillLevelupView> m_skillLevelupView;
};

} // namespace Gui::Barrack
