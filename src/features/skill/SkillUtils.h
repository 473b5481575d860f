#pragma once

#include <cstdint>
#include <string>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace CoreManager::Skill {

// What screens show of a special skill; empty or 0 for an unknown id.
struct SkillUtils {
    static std::string GetCharacterSpecialSkillName(int32_t specialSkillId);
    static std::string GetCharacterSpecialSkillDescription(int32_t specialSkillId);
    static int32_t GetCharacterSpecialSkillIconId(int32_t specialSkillId); // the item whose picture it uses
    static int32_t GetCharacterSpecialSkillType(int32_t specialSkillId);
};

struct ExSkillUtils {
    // Whether a limit break has unlocked or raised the character's EX skill. `limitBreaks` is their number
    // after it; there may have been more since.
    static bool IsReleaseOrGrowthExSkill(const Character::UserCharacterModel& character, int32_t limitBreaks,
                                         int32_t beforeExSkillLevel, int32_t afterExSkillLevel);
};

} // namespace CoreManager::Skill
