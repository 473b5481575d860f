#pragma once

#include "engine/Math.h"

#include <cstdint>

namespace Core {
enum class EnemyBossType : int32_t;
}

namespace Gui::Battle {

class BattleCharacterParam;

// Where units stand. Each place depends on those given out since the last reset: units of a kind share a
// column, and whoever stands farther back reaches farther.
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
