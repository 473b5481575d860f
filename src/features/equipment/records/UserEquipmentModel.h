#pragma once

#include "engine/data/Field.h"
#include "features/equipment/records/EquipmentMasterModel.h"

#include <optional>

namespace CoreManager::Equipment {

// The special effect of a piece: the one other stat it raises besides attack and defence.
struct SpecialEffect {
    Core::SpecialEffectType specialEffectType{};
    std::string specialEffectName;
    double specialEffectValue{}; // rates as a fraction
    bool isRateValue{};
};

// A piece of equipment that the player owns.
struct UserEquipmentModel {
    std::string ObjectCd;
    int32_t MasterId{};
    int32_t AwakeningCount{}; // how often it was enhanced
    std::string CharacterCd;  // the character wearing it; empty if none
    int32_t Position{};       // the character's equipment slot
    int32_t IsProtect{};
    std::string RegisterDate;
    Engine::Ptr<const EquipmentMainMasterModel> MainMaster;
    Engine::Ptr<const EquipmentBaseValueMasterModel> MaterialMaster;

    int32_t Hp() const { return MainMaster->MinHp + MainMaster->AddHp * AwakeningCount; }
    int32_t Atk() const { return MainMaster->MinAtk + MainMaster->AddAtk * AwakeningCount; }
    int32_t Def() const { return MainMaster->MinDef + MainMaster->AddDef * AwakeningCount; }
    int32_t Spd() const { return MainMaster->MinSpd + MainMaster->AddSpd * AwakeningCount; }
    double MoveRate() const { return (MainMaster->MinMove + MainMaster->AddMove * AwakeningCount) / 1000.0; }
    double CrtRate() const {
        return (MainMaster->MinCritical + MainMaster->AddCritical * AwakeningCount) / 1000.0;
    }
    double AvoidRate() const {
        return (MainMaster->MinAvoid + MainMaster->AddAvoid * AwakeningCount) / 1000.0;
    }
    double HitRate() const { return (MainMaster->MinHit + MainMaster->AddHit * AwakeningCount) / 1000.0; }
    int32_t MaxAwakeningCount() const { return MainMaster->EnhanceLimit; }

    std::optional<SpecialEffect> GetEquipmentSpEffect() const;
    // Describe the special effect, as クリティカル率+5% or なし: now, and after `levelupCount` enhancements.
    std::string GetEquipmentSpEffectLabel() const { return GetSpecialLevelupBonusLabel(AwakeningCount); }
    std::string GetSpecialLevelupBonusLabel(int32_t levelupCount) const;

    std::string GetArtLabel() const; // such as 攻撃力+30
    double GetArtEffect(Core::SpecialEffectType effectType) const {
        return MainMaster->GetArtEffect(effectType);
    }
    std::string ToString() const; // for the log

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Equipment
