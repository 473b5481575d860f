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
    const auto level =
        Core::Library<SkillManager>()->GetCurrentSpSkillExp(skill.ExpMaster->SpecialSkillExpTypeGroupId, exp);
    if (!level || level->SpecialSkillLv >= skill.MaxLevel() || level->NextLevelExp <= 0)
        return {level ? level->SpecialSkillLv : skill.Level, 1};
    return {level->SpecialSkillLv,
            static_cast<float>(exp - level->TotalExp) / static_cast<float>(level->NextLevelExp),
            level->TotalExp + level->NextLevelExp - exp};
}

} // namespace Gui::Barrack
