#pragma once

#include "engine/data/Field.h"
#include "records/Rarity.h"

namespace CoreManager::Character {

// A character that can be owned, or an enemy.
struct CharacterMainMasterModel {
    int32_t CharacterId{};
    int32_t CharacterAssetname{};                // the number in the names of its figure, pictures and voices
    std::array<int32_t, 5> CharacterResources{}; // card art by awakening count; 0 keeps the previous one
    int32_t CharacterBaseId{};                   // for bosses: determines the size
    std::string CharacterName;
    std::string Nickname; // shown before the name
    ::Core::Rarity Rarity{};
    int32_t Attribute{};       // a Core::AttributeType
    int32_t BattleUnitType{};  // a Core::BattleActionType
    int32_t BattleFieldType{}; // a Core::QuestBattleFieldType
    int32_t ExpTypeGroupId{};
    int32_t MinHp{}; // at level 1; each further level adds AddHp
    int32_t AddHp{};
    int32_t MinAtk{};
    int32_t AddAtk{};
    int32_t MinDef{};
    int32_t AddDef{};
    int32_t MinSpd{}; // milliseconds between two attacks
    int32_t AddSpd{};
    int32_t AwakeningGroupId{};
    int32_t AwakeningLimitType{};
    int32_t SkillId{};
    int32_t SpecialSkillId{};
    int32_t ExceedLimitType{};
    int32_t ExSkillGroupId{};        // 0 without an EX skill
    int32_t AwakeningSkillGroupId{}; // 0 without an awakening skill
    int32_t EquipmentMasterExpGroupId{};
    int32_t ProposalFacilityId{}; // what it proposes to build; below 1 for nothing
    int32_t ProposalRecipeId{};   // what it proposes to craft; below 1 for nothing
    std::string Introduction;
    std::string CharacterText;                 // in the character's own words
    std::array<int32_t, 3> SpecialTriggerId{}; // for enemies: trigger i enables attack group i
    std::array<int32_t, 3> AtkGroupId{};
    std::string UnitSkeleton; // its weapon, such as "spear"; selects the attack animation
    int32_t Skin{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
