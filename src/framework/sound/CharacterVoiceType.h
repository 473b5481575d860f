#pragma once

#include <cstdint>

namespace Core {

// The situations in which a character speaks.
enum class CharacterVoiceType : int32_t {
    None = 0,
    BattleStart = 61,
    AttackNormal = 62,
    Skill = 63,
    BossWaveStart = 65,
    BattleWin = 66,
    SkillName = 71,
    SkillPrepare = 72,
    Gacha = 73,
};

} // namespace Core
