#include "features/growth/widgets/GrowthPages.h"

#include "features/growth/screens/BarrackEquipSkillView.h"
#include "features/growth/screens/BarrackEvolutionCharacterListView.h"
#include "features/growth/screens/BarrackEvolutionView.h"
#include "features/growth/screens/BarrackItemCharacterListView.h"
#include "features/growth/screens/BarrackLevelupListView.h"
#include "features/growth/screens/BarrackSingleLevelupView.h"
#include "features/growth/screens/BarrackSkillLevelupView.h"
#include "features/growth/screens/BarrackUseItemView.h"

namespace Gui::Barrack {

COMPONENT_TYPE(GrowthPages, Core::BaseBehaviour, FIELD("levelupList", m_levelupListView),
               FIELD("levelup", m_singleLevelupView), FIELD("evolutionList", m_evolutionCharacterListView),
               FIELD("evolution", m_evolutionView), FIELD("items", m_useItemView),
               FIELD("itemList", m_itemCharacterListView), FIELD("learn", m_equipSkillView),
               FIELD("skill", m_skillLevelupView));

// Levels

void GrowthPages::OpenLevelupList(Callback back) {
    ReturnToLevelupList(nullptr, std::move(back));
}

void GrowthPages::ReturnToLevelupList(const UserCharacter& character, Callback back) {
    const Returned toList = [this, back](const UserCharacter& last) { ReturnToLevelupList(last, back); };
    const auto neighbour = [this](const UserCharacter& from, int32_t step) {
        return m_levelupListView->GetNeighbour(from, step);
    };
    m_levelupListView->OpenLevelupListView(
        character,
        [this, toList, neighbour](const UserCharacter& chosen) {
            m_singleLevelupView->OpenSingleLevelupWindow(chosen, toList, neighbour);
        },
        back);
}

void GrowthPages::OpenLevelup(const UserCharacter& character, Returned returned) {
    m_singleLevelupView->OpenSingleLevelupWindow(character, std::move(returned));
}

// Awakenings

void GrowthPages::OpenEvolutionList(Callback back) {
    ReturnToEvolutionList(nullptr, std::move(back));
}

void GrowthPages::ReturnToEvolutionList(const UserCharacter& character, Callback back) {
    const Returned toList = [this, back](const UserCharacter& last) { ReturnToEvolutionList(last, back); };
    m_evolutionCharacterListView->OpenEvolutionCharacterListView(
        character,
        [this, toList](const UserCharacter& chosen) {
            m_evolutionView->OpenEvolutionView(chosen, /*returned=*/toList, /*changeCharacter=*/toList);
        },
        back);
}

// The player may switch to another character, but going back still leads to where they came from.
void GrowthPages::OpenEvolution(const UserCharacter& character, Returned returned) {
    m_evolutionView->OpenEvolutionView(character, returned, [this, returned](const UserCharacter& last) {
        m_evolutionCharacterListView->OpenEvolutionCharacterListView(
            last, [this, returned](const UserCharacter& chosen) { OpenEvolution(chosen, returned); },
            [this, returned, last] { OpenEvolution(last, returned); });
    });
}

// Items and special skills

void GrowthPages::OpenUseItem(const UserCharacter& character, Returned returned) {
    m_useItemView->OpenUseItemView(character, returned, [this, returned](const UserCharacter& last) {
        m_itemCharacterListView->OpenItemCharacterListView(
            last, [this, returned](const UserCharacter& chosen) { OpenUseItem(chosen, returned); });
    });
}

void GrowthPages::OpenSkill(const UserCharacter& character, int32_t position, Returned returned) {
    const Callback back = [character, returned] { returned(character); };
    const Callback chooseAnother = [this, character, position, returned] {
        OpenSkill(character, position, returned); // the slot is free now
    };
    const auto openSkill = [this, character, back, chooseAnother](const SpecialSkills::Skill& skill) {
        m_skillLevelupView->OpenSkillLevelupView(character, skill, back, /*forgotten=*/chooseAnother);
    };
    if (const SpecialSkills::Skill skill = SpecialSkills::At(*character, position)) return openSkill(skill);
    m_equipSkillView->OpenEquipSkillView(character, position, back, /*learned=*/openSkill);
}

} // namespace Gui::Barrack
