#include "features/skill/SkillUtils.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/item/ItemManager.h"
#include "features/skill/SkillManager.h"
#include "framework/LibraryManager.h"
#include "records/CharacterTypes.h"

#include <algorithm>

namespace CoreManager::Skill {

std::string SkillUtils::GetCharacterSpecialSkillName(int32_t specialSkillId) {
    const auto skill = Core::Library<SkillManager>()->GetSpecialSkillMaster(specialSkillId);
    return skill ? skill->SpecialSkillName : "";
}

std::string SkillUtils::GetCharacterSpecialSkillDescription(int32_t specialSkillId) {
    const auto skills = Core::Library<SkillManager>();
    std::string text;
    for (const auto& ability :
         skills->GetSpecialSkillAbilityMaster(skills->GetSpecialSkillMaster(specialSkillId))) {
        if (!text.empty()) text += '\n';
        text += ability->Text;
    }
    return text;
}

int32_t SkillUtils::GetCharacterSpecialSkillIconId(int32_t specialSkillId) {
    const int32_t type = GetCharacterSpecialSkillType(specialSkillId);
    const bool isBattleType = type >= static_cast<int32_t>(Core::BattleActionType::Body) &&
                              type <= static_cast<int32_t>(Core::BattleActionType::Knowledge);
    if (!isBattleType) return 0;
    // Each battle type has its own kind of item. They follow InstructionSkillItems in the same order.
    const auto kind =
        static_cast<Core::ItemType>(static_cast<int32_t>(Core::ItemType::InstructionSkillItems) + type);
    const auto item = Core::Library<Item::ItemManager>()->GetItemMasterByItemType(kind);
    return item ? item->ItemId : 0;
}

int32_t SkillUtils::GetCharacterSpecialSkillType(int32_t specialSkillId) {
    const auto skill = Core::Library<SkillManager>()->GetSpecialSkillMaster(specialSkillId);
    return skill ? skill->SpecialSkillType : 0;
}

bool ExSkillUtils::IsReleaseOrGrowthExSkill(const Character::UserCharacterModel& character,
                                            int32_t limitBreaks, int32_t beforeExSkillLevel,
                                            int32_t afterExSkillLevel) {
    if (!character.IsExSkill() || beforeExSkillLevel >= afterExSkillLevel) return false;
    return std::ranges::any_of(
        Core::Library<SkillManager>()->GetExSkills(character.MainMaster->ExSkillGroupId),
        [&](const auto& skill) {
            const int32_t needed = character.GetExceedLimitCountToExSkillLevel(skill->ExSkillLv);
            return needed > 0 && needed == limitBreaks;
        });
}

} // namespace CoreManager::Skill
