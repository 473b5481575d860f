#include "features/growth/SpecialSkills.h"

#include "features/character/CharacterManager.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/skill/SkillManager.h"
#include "framework/LibraryManager.h"

namespace Gui::Barrack {

using CoreManager::Character::UserEquipSkillModel;
using CoreManager::Skill::SkillManager;

SpecialSkills::Skill SpecialSkills::At(const CoreManager::Character::UserCharacterModel& character,
                                       int32_t position) {
    for (const Skill& skill :
         Core::Library<CoreManager::Character::CharacterManager>()->GetUserCharacterEquipSkills(character))
        if (skill->Position == position) return skill;
    return nullptr;
}

int32_t SpecialSkills::MaxExp(const UserEquipSkillModel& skill) {
    const auto last =
        Core::Library<SkillManager>()->GetMaxSpSkillExp(skill.ExpMaster->SpecialSkillExpTypeGroupId);
    return last ? last->TotalExp : skill.Exp;
}

SpecialSkills::Progress SpecialSkills::ProgressAt(const UserEquipSkillModel& skill, int32_t exp) {
    const auto row =
        Core::Library<SkillManager>()->GetCurrentSpSkillExp(skill.ExpMaster->SpecialSkillExpTypeGroupId, exp);
    const bool isAtLastLevel = !row || row->SpecialSkillLv >= skill.MaxLevel() || row->NextLevelExp <= 0;
    if (isAtLastLevel) return {.Level = row ? row->SpecialSkillLv : skill.Level, .Fraction = 1};
    const int32_t gained = exp - row->TotalExp; // since this level began
    return {.Level = row->SpecialSkillLv,
            .Fraction = static_cast<float>(gained) / static_cast<float>(row->NextLevelExp),
            .Missing = row->NextLevelExp - gained};
}

} // namespace Gui::Barrack
