#pragma once

#include "engine/data/Field.h"
#include "features/character/records/CharacterAffinityRows.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/CharacterValueRows.h"
#include "features/character/records/EnemyActionRows.h"

namespace CoreManager::Character {

// The master data about characters: stats, growth, costs, affinities and enemy actions.
struct CharacterMasterModel {
    std::vector<CharacterMainMasterModel> CharacterMainMasters;
    std::vector<CharacterAwakeningGroupMasterModel> CharacterAwakeningGroupMasters;
    std::vector<CharacterAwakeningLimitTypeMasterModel> CharacterAwakeningLimitTypeMasters;
    std::vector<CharacterExceedLimitTypeMasterModel> CharacterExceedLimitTypeMasters;
    std::vector<CharacterEquipmentExpGroupMasterModel> CharacterEquipmentExpGroupMasters;
    std::vector<CharacterExpTypeGroupMasterModel> CharacterExpTypeGroupMasters;
    std::vector<CharacterBaseValueMasterModel> CharacterBaseValueMasters;
    std::vector<CharacterProposalMasterModel> CharacterProposalMasters;
    std::vector<CharacterAttributeMasterModel> CharacterAttributeMasters;
    std::vector<CharacterBattleUnitTypeMasterModel> CharacterBattleUnitTypeMasters;
    std::vector<CharacterBattleFieldTypeMasterModel> CharacterBattleFieldTypeMasters;
    std::vector<CharacterConvertMaterialMasterModel> CharacterConvertMaterialMasters;
    std::vector<CharacterAtkGroupMasterModel> CharacterAtkGroupMasters;
    std::vector<CharacterSpTriggerMasterModel> CharacterSpTriggerMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
