#pragma once

#include "engine/data/Field.h"
#include "records/SpecialEffectType.h"

namespace CoreManager::Equipment {

// A kind of equipment. A new piece has the "Min" values, and each enhancement adds the "Add" values. Rates
// are in thousandths.
struct EquipmentMainMasterModel {
    int32_t EquipmentId{};
    std::string EquipmentName;
    int32_t EquipmentRarity{}; // a Core::Rarity
    int32_t BattleUnitType{};  // a Core::BattleActionType
    int32_t EnhanceLimit{};    // how often it can be enhanced
    int32_t MinHp{};
    int32_t AddHp{};
    int32_t MinAtk{};
    int32_t AddAtk{};
    int32_t MinDef{};
    int32_t AddDef{};
    int32_t MinSpd{};
    int32_t AddSpd{};
    int32_t MinMove{};
    int32_t AddMove{};
    int32_t MinCritical{};
    int32_t AddCritical{};
    int32_t MinAvoid{};
    int32_t AddAvoid{};
    int32_t MinHit{};
    int32_t AddHit{};
    Core::SpecialEffectType EquipmentSkillType{}; // its arts: a bonus kept after mastering it
    int32_t EquipmentSkill{};
    std::string EquipmentText;
    int32_t LinkSkillCharacterId{};
    int32_t LinkSkillId{};

    // Returns the bonus that its arts give to a stat, or 0 if they affect another one. EquipmentSkill is in
    // tenths for Quickness, Critical, Avoid and HitRate.
    double GetArtEffect(Core::SpecialEffectType effectType) const;

    static const Engine::RecordType Type;
};

// Gold for enhancing and selling equipment of a rarity.
struct EquipmentBaseValueMasterModel {
    int32_t EquipmentRarity{};
    int32_t EnhanceBaseGold{};     // once, even for several enhancements together
    int32_t EnhanceIncreaseGold{}; // per enhancement, times the number made before it
    int32_t SellBaseGold{};
    int32_t SellIncreaseGold{}; // added for each enhancement

    static const Engine::RecordType Type;
};

struct EquipmentLinkSkillMainMasterModel {
    int32_t LinkskillGroupId{};
    int32_t LinkskillId{};
    std::string LinkskillName;
    std::string LinkskillTlinkt;
    std::array<int32_t, 9> LinkskillAbility{};

    static const Engine::RecordType Type;
};

struct EquipmentLinkSkillAbilityMasterModel {
    int32_t LinkSkillAbilityId{};
    std::array<int32_t, 4> LinkSkillTargetCond{};
    std::array<int32_t, 2> LinkSkillTargetChoice{};
    int32_t ContentsKind{};
    int32_t ContentsType{};
    int32_t ContentsRecovery{};
    int32_t ContentsValue{};
    int32_t ContentsStatus{};
    int32_t ContentsBuff{};
    int32_t LinkSkillScale{};
    int32_t LinkSkillHit{};

    static const Engine::RecordType Type;
};

// What it takes to craft a piece of equipment.
struct EquipmentRecipeMasterModel {
    int32_t RecipeId{};
    int32_t EquipmentId{};
    std::array<int32_t, 4> ResourceItemId{};
    std::array<int32_t, 4> ResourceItemValue{}; // how many of the item
    int32_t MakeSeconds{};
    int32_t MakeCost{}; // gold
    int32_t ReleaseFlag{};
    std::string MakeAllowDate; // the period in which it can be used; empty for always
    std::string MakeDenyDate;
    std::string ReleaseText;

    static const Engine::RecordType Type;
};

struct EquipmentMasterModel {
    std::vector<EquipmentMainMasterModel> EquipmentMainMasters;
    std::vector<EquipmentBaseValueMasterModel> EquipmentBaseValueMasters;
    std::vector<EquipmentLinkSkillMainMasterModel> EquipmentLinkSkillMainMasters;
    std::vector<EquipmentLinkSkillAbilityMasterModel> EquipmentLinkSkillAbilityMasters;
    std::vector<EquipmentRecipeMasterModel> EquipmentRecipeMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Equipment
