#pragma once

#include "engine/Math.h"

#include <cstdint>

namespace Core {
enum class EnemyBossType : int32_t;
}

namespace Gui::Battle {

class BattleCharacterParam;

// Assigns units their places in the formation. Each place depends on those assigned since the last reset:
// units of one battle type share a column, and those further back get a longer range.
class CharacterLoadUtils {
public:
    static void ResetCharacterLoadUtils(); // before each wave, round or deck

    static Engine::Vector3 GetMainArmyPosition(int32_t attrType, BattleCharacterParam& charaParam);
    static Engine::Vector3 GetSuppArmyPosition(int32_t attrType, BattleCharacterParam& charaParam);
    static Engine::Vector3 GetEnemySetPosition(int32_t unitType, BattleCharacterParam& charaParam);
    static Engine::Vector3 GetBossSetPosition(Core::EnemyBossType bossType);
    static Engine::Vector3 GetBossScale(int32_t characterBaseId);
};

} // namespace Gui::Battle
