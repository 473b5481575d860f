#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"
#include "records/SkillCodes.h"

#include <algorithm>
#include <numeric>

// A character's stats and total power. The server and other clients must get the same numbers, so the use of
// float, each rounding step and the order of additions are part of the rules.

namespace CoreManager::Character {

using Core::SpecialEffectType;
using Equipment::UserEquipmentModel;

namespace {

int32_t Truncate(double value) {
    return static_cast<int32_t>(value);
}

int32_t ValueAtLevel(int32_t level, int32_t atLevelOne, int32_t perLevel) {
    return atLevelOne + perLevel * (level - 1);
}

// Adds up the columns from 0 (never awakened) to the awakening count.
template <class Columns> int32_t SumUpTo(int32_t awakeningCount, const Columns& columns) {
    const auto last = std::min<std::ptrdiff_t>(awakeningCount + 1, std::ssize(columns));
    return last <= 0 ? 0 : std::accumulate(columns.begin(), columns.begin() + last, 0);
}

template <class Value> double SumOf(const UserCharacterModel::EquipmentList& equipments, Value value) {
    double sum = 0;
    for (const auto& equipment : equipments)
        if (equipment && equipment->MainMaster) sum += ((*equipment).*value)();
    return sum;
}

float RarityFactor(Core::Rarity rarity) {
    switch (rarity) {
    case Core::Rarity::R1:
        return 0.3f;
    case Core::Rarity::R2:
        return 0.4f;
    case Core::Rarity::R3:
        return 0.5f;
    case Core::Rarity::R4:
        return 0.6f;
    case Core::Rarity::R5:
        return 0.7f;
    case Core::Rarity::R6:
        return 0.9f;
    default:
        return 0;
    }
}

int32_t TotalPower(int32_t hp, int32_t attack, int32_t defense, float speed, Core::Rarity rarity) {
    // The float weights and the order of additions are part of the rules, see the top of this file.
    constexpr double strengthWeight = 1.1f;
    constexpr double hpWeight = 0.12f;
    constexpr double speedWeight = 1500;
    double total = attack * strengthWeight;
    total += hp * hpWeight;
    total += defense * strengthWeight;
    total += 1.0 / speed * speedWeight;
    return Truncate(total * RarityFactor(rarity));
}

} // namespace

int32_t UserCharacterModel::Hp() const {
    return ValueAtLevel(Level, MainMaster->MinHp, MainMaster->AddHp) + AwakeningHpBonus();
}
int32_t UserCharacterModel::Atk() const {
    return ValueAtLevel(Level, MainMaster->MinAtk, MainMaster->AddAtk) + AwakeningAtkBonus();
}
int32_t UserCharacterModel::Def() const {
    return ValueAtLevel(Level, MainMaster->MinDef, MainMaster->AddDef) + AwakeningDefBonus();
}
int32_t UserCharacterModel::Spd() const {
    return ValueAtLevel(Level, MainMaster->MinSpd, MainMaster->AddSpd) + AwakeningSpdBonus();
}

int32_t UserCharacterModel::AwakeningHpBonus() const {
    return AwakeningLimitTypeMaster ? SumUpTo(AwakeningCount, AwakeningLimitTypeMaster->HpBonus) : 0;
}
int32_t UserCharacterModel::AwakeningAtkBonus() const {
    return AwakeningLimitTypeMaster ? SumUpTo(AwakeningCount, AwakeningLimitTypeMaster->AtkBonus) : 0;
}
int32_t UserCharacterModel::AwakeningDefBonus() const {
    return AwakeningLimitTypeMaster ? SumUpTo(AwakeningCount, AwakeningLimitTypeMaster->DefBonus) : 0;
}
int32_t UserCharacterModel::AwakeningSpdBonus() const {
    return AwakeningLimitTypeMaster ? SumUpTo(AwakeningCount, AwakeningLimitTypeMaster->SpdBonus) : 0;
}

int32_t UserCharacterModel::TotalHp() const {
    return Hp() + Truncate(GetEffect(SpecialEffectType::Hp));
}
int32_t UserCharacterModel::TotalAttack() const {
    return Atk() + Truncate(GetEffect(SpecialEffectType::Attack));
}
int32_t UserCharacterModel::TotalDefense() const {
    return Def() + Truncate(GetEffect(SpecialEffectType::Defense));
}
float UserCharacterModel::TotalSpeed() const {
    const double speed = Spd() - GetEffect(SpecialEffectType::Quickness);
    return std::max(MIN_SPEED, static_cast<float>(speed) / MillisecondsPerSecond);
}
double UserCharacterModel::TotalCritical() const {
    return GetEffect(SpecialEffectType::Critical) + 1;
}
double UserCharacterModel::TotalAvoid() const {
    return GetEffect(SpecialEffectType::Avoid) + 1;
}
double UserCharacterModel::TotalHitRate() const {
    return GetEffect(SpecialEffectType::HitRate) + 1;
}
double UserCharacterModel::TotalMoveSpeed() const {
    return GetEffect(SpecialEffectType::MoveSpeed) + 1;
}

int32_t UserCharacterModel::TotalAttack(const EquipmentList& equipments) const {
    return Truncate(Atk() + SumOf(equipments, &UserEquipmentModel::Atk) +
                    GetUserEquipmentLinkSkillEffect(SpecialEffectType::Attack) +
                    GetFacilityEffect(SpecialEffectType::Attack));
}
int32_t UserCharacterModel::TotalDefense(const EquipmentList& equipments) const {
    return Truncate(Def() + SumOf(equipments, &UserEquipmentModel::Def) +
                    GetUserEquipmentLinkSkillEffect(SpecialEffectType::Defense) +
                    GetFacilityEffect(SpecialEffectType::Defense));
}
float UserCharacterModel::TotalSpeed(const EquipmentList& equipments) const {
    const double speed = Spd() - SumOf(equipments, &UserEquipmentModel::Spd) -
                         GetUserEquipmentLinkSkillEffect(SpecialEffectType::Quickness) -
                         GetFacilityEffect(SpecialEffectType::Quickness);
    return std::max(MIN_SPEED, static_cast<float>(speed) / MillisecondsPerSecond);
}
double UserCharacterModel::TotalCritical(const EquipmentList& equipments) const {
    return 1 + SumOf(equipments, &UserEquipmentModel::CrtRate) +
           GetUserEquipmentLinkSkillEffect(SpecialEffectType::Critical) +
           GetFacilityEffect(SpecialEffectType::Critical);
}
double UserCharacterModel::TotalAvoid(const EquipmentList& equipments) const {
    return 1 + SumOf(equipments, &UserEquipmentModel::AvoidRate) +
           GetUserEquipmentLinkSkillEffect(SpecialEffectType::Avoid) +
           GetFacilityEffect(SpecialEffectType::Avoid);
}
double UserCharacterModel::TotalHitRate(const EquipmentList& equipments) const {
    return 1 + SumOf(equipments, &UserEquipmentModel::HitRate) +
           GetUserEquipmentLinkSkillEffect(SpecialEffectType::HitRate) +
           GetFacilityEffect(SpecialEffectType::HitRate);
}

int32_t UserCharacterModel::Total() const {
    return CalculationTotalWithEffect(Hp(), Atk(), Def(), Spd());
}

int32_t UserCharacterModel::CalculationTotalWithEffect(int32_t hp, int32_t atk, int32_t def,
                                                       int32_t spd) const {
    // Speed is the wait between two attacks, which quickness shortens.
    const float quickness = static_cast<float>(GetEffect(SpecialEffectType::Quickness));
    const float speed = (static_cast<float>(spd) - quickness) / MillisecondsPerSecond;
    return TotalPower(hp, atk + Truncate(GetEffect(SpecialEffectType::Attack)),
                      def + Truncate(GetEffect(SpecialEffectType::Defense)), std::max(MIN_SPEED, speed),
                      MainMaster->Rarity);
}

int32_t UserCharacterModel::GetTotalByCurrentEquipment(const EquipmentList& equipments) const {
    return TotalPower(Hp(), TotalAttack(equipments), TotalDefense(equipments), TotalSpeed(equipments),
                      MainMaster->Rarity);
}

double UserCharacterModel::GetEffect(SpecialEffectType type) const {
    return GetUserEquipmentEffect(type) + GetUserEquipmentLinkSkillEffect(type) + GetFacilityEffect(type);
}

double UserCharacterModel::GetUserEquipmentEffect(SpecialEffectType type) const {
    return SumEquipmentEffect(Equipments, type);
}

double UserCharacterModel::GetUserEquipmentLinkSkillEffect(SpecialEffectType type) const {
    return SumArtsEffect(Proficiencies, type);
}

double UserCharacterModel::GetFacilityEffect(SpecialEffectType type) const {
    const auto town = Core::Library<Town::TownManager>();
    const int32_t attribute = MainMaster->Attribute, unitType = MainMaster->BattleUnitType;
    // With a divisor of 1, the "rates" are points to add to the stat.
    switch (type) {
    case SpecialEffectType::Hp:
        return Truncate(town->GetTownCharacterHpBonusRate(attribute, unitType, /*divisor=*/1));
    case SpecialEffectType::Attack:
        return Truncate(town->GetTownCharacterAttackBonusRate(attribute, unitType, /*divisor=*/1));
    case SpecialEffectType::Defense:
        return Truncate(town->GetTownCharacterDefenseBonusRate(attribute, unitType, /*divisor=*/1));
    default:
        return 0;
    }
}

double UserCharacterModel::SumEquipmentEffect(const EquipmentList& equipments, SpecialEffectType type) {
    switch (type) {
    case SpecialEffectType::Hp:
        return SumOf(equipments, &UserEquipmentModel::Hp);
    case SpecialEffectType::Attack:
        return SumOf(equipments, &UserEquipmentModel::Atk);
    case SpecialEffectType::Defense:
        return SumOf(equipments, &UserEquipmentModel::Def);
    case SpecialEffectType::Quickness:
        return SumOf(equipments, &UserEquipmentModel::Spd);
    case SpecialEffectType::Critical:
        return SumOf(equipments, &UserEquipmentModel::CrtRate);
    case SpecialEffectType::Avoid:
        return SumOf(equipments, &UserEquipmentModel::AvoidRate);
    case SpecialEffectType::HitRate:
        return SumOf(equipments, &UserEquipmentModel::HitRate);
    case SpecialEffectType::MoveSpeed:
        return SumOf(equipments, &UserEquipmentModel::MoveRate);
    }
    return 0;
}

double UserCharacterModel::SumArtsEffect(const ProficiencyList& proficiencies, SpecialEffectType type) {
    double sum = 0;
    for (const auto& proficiency : proficiencies) sum += proficiency->GetArtsEffect(type);
    return sum;
}

double UserCharacterModel::GetExEffect(SpecialEffectType type) const {
    Core::SkillBuffType buff{};
    int32_t stat = 0;
    switch (type) {
    case SpecialEffectType::Attack:
        buff = Core::SkillBuffType::Attack;
        stat = Atk();
        break;
    case SpecialEffectType::Defense:
        buff = Core::SkillBuffType::Defence;
        stat = Def();
        break;
    case SpecialEffectType::Quickness:
        buff = Core::SkillBuffType::Speed;
        stat = Spd();
        break;
    default:
        return 0;
    }
    // A condition of 0 admits every character.
    const auto admits = [](int32_t condition, int32_t value) { return condition == 0 || condition == value; };
    int32_t sum = 0;
    for (const auto& ability : ExSkillAbilityMasters) {
        const bool isForCharacter = admits(ability->TargetCondition2, MainMaster->Attribute) &&
                                    admits(ability->ContentsType, MainMaster->BattleUnitType);
        if (!isForCharacter || ability->ContentsBuff != static_cast<int32_t>(buff)) continue;
        switch (static_cast<Core::SkillRecoveryValue>(ability->ContentsValue)) {
        case Core::SkillRecoveryValue::RealNum:
            sum += ability->SkillScale;
            break;
        case Core::SkillRecoveryValue::CutNum: // thousandths of the stat
            sum += Truncate(static_cast<float>(stat) * static_cast<float>(ability->SkillScale) / 1000);
            break;
        default:
            break;
        }
    }
    return sum;
}

} // namespace CoreManager::Character
