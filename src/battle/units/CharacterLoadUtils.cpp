#include "battle/units/CharacterLoadUtils.h"

#include "battle/rules/BattleCharacterParam.h"
#include "records/CharacterTypes.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>
#include <string>

namespace Gui::Battle {

namespace {

constexpr size_t Kinds = 6; // battle types 1 to 6

// A column for each battle type, a row for each unit already placed.
constexpr float BaseXList[Kinds] = {-1.2f, -2.2f, -3.2f, -4.2f, -5.2f, -6.2f};
constexpr float BaseYList[] = {-1.0f, -2.0f, 0.05f, -1.5f, -0.6f, -2.3f};
constexpr float SuppOffset = 1;

// Offsets for the first to the fifth unit of a battle type.
constexpr float PosXList[] = {-0.2f, -0.3f, -0.4f, -0.5f, -0.6f};
constexpr float PosYList[Kinds][5] = {
    {0, 0, 0, 0, 0},
    {0.2f, 0.1f, 0.2f, -0.2f, 0.1f},
    {-0.2f, -0.2f, -0.25f, -0.2f, -0.1f},
    {-0.1f, -0.1f, -0.1f, -0.1f, 0},
    {0.1f, 0.2f, 0.15f, 0.1f, 0.1f},
    {0, 0, -0.05f, 0, 0},
};

// How many units of each battle type have been placed.
using Counters = std::array<size_t, Kinds>;
Counters ArmyIndex{}, EnemyIndex{}, SuppIndex{};

bool IsKind(int32_t type) {
    return type >= 1 && type <= static_cast<int32_t>(Kinds);
}

// Beyond the end of a table, the last value counts.
template <size_t Count> float At(const float (&table)[Count], size_t index) {
    return table[std::min(index, Count - 1)];
}

struct Place {
    float X, Y;
    float Dy; // to be added to Y for the army, and subtracted for enemies
};

// Also counts the unit, and extends its range by as much as it stands further back.
Place AssignPlace(Counters& counters, int32_t type, BattleCharacterParam& charaParam) {
    const size_t kind = static_cast<size_t>(type - 1);
    // The units placed so far, of this and all lower types.
    const size_t row = std::accumulate(counters.begin(), counters.begin() + type, size_t{0});
    const size_t placedOfKind = counters[kind];
    ++counters[kind];
    const float dx = At(PosXList, placedOfKind);
    charaParam.SetDisValue(charaParam.disValue() + std::abs(dx));
    return {BaseXList[kind] + dx, At(BaseYList, row), At(PosYList[kind], placedOfKind)};
}

} // namespace

void CharacterLoadUtils::ResetCharacterLoadUtils() {
    ArmyIndex = EnemyIndex = SuppIndex = {};
}

Engine::Vector3 CharacterLoadUtils::GetMainArmyPosition(int32_t attrType, BattleCharacterParam& charaParam) {
    if (!IsKind(attrType)) return {};
    const Place place = AssignPlace(ArmyIndex, attrType, charaParam);
    return {place.X, place.Y + place.Dy};
}

Engine::Vector3 CharacterLoadUtils::GetEnemySetPosition(int32_t unitType, BattleCharacterParam& charaParam) {
    if (!IsKind(unitType)) return {};
    const Place place = AssignPlace(EnemyIndex, unitType, charaParam);
    return {-place.X, place.Y - place.Dy};
}

Engine::Vector3 CharacterLoadUtils::GetSuppArmyPosition(int32_t attrType, BattleCharacterParam& charaParam) {
    if (!IsKind(attrType)) return {};
    const size_t kind = static_cast<size_t>(attrType - 1);
    const size_t placedHelpers = std::accumulate(SuppIndex.begin(), SuppIndex.end(), size_t{0});
    const float offset = SuppOffset * static_cast<float>(placedHelpers);
    ++SuppIndex[kind];
    // Helpers stand behind the column of their battle type; those of the last type stand in front of it.
    const float back = attrType < static_cast<int32_t>(Kinds) ? offset : -offset;
    charaParam.SetDisValue(charaParam.disValue() + back);
    return {BaseXList[kind] - back, At(BaseYList, Kinds - 1)};
}

Engine::Vector3 CharacterLoadUtils::GetBossSetPosition(Core::EnemyBossType bossType) {
    switch (bossType) {
    case Core::EnemyBossType::NORMAL_BOSS7:
        return {2, -2};
    case Core::EnemyBossType::NORMAL_BOSS8:
        return {2.5f, -2};
    case Core::EnemyBossType::NORMAL_BOSS9:
        return {2, -2};
    case Core::EnemyBossType::NORMAL_BOSS10:
        return {1.5f, -2};
    case Core::EnemyBossType::NORMAL_BOSS11:
        return {2, -1.5f};
    case Core::EnemyBossType::NORMAL_BOSS12:
        return {5, -2};
    default:
        return {};
    }
}

// A boss's id encodes its size: the second digit is the whole part, the third the tenths. Only IDs with more
// than six digits, or with a 3 at the front, do so.
Engine::Vector3 CharacterLoadUtils::GetBossScale(int32_t characterBaseId) {
    const Engine::Vector3 UsualScale(1, 1, 1);
    const std::string digits = std::to_string(characterBaseId);
    const bool hasScale = digits.size() > 6 || (digits.size() >= 3 && digits[0] == '3');
    if (!hasScale) return UsualScale;
    const float scale = static_cast<float>(digits[1] - '0') + static_cast<float>(digits[2] - '0') / 10;
    return scale == 0 ? UsualScale : Engine::Vector3(scale, scale, 1);
}

} // namespace Gui::Battle
