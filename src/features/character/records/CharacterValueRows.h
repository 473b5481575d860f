#pragma once

#include "engine/data/Field.h"
#include "records/CharacterProposalType.h"
#include "records/Rarity.h"

namespace CoreManager::Character {

// Values shared by all characters of a rarity.
struct CharacterBaseValueMasterModel {
    ::Core::Rarity Rarity{};
    int32_t GoldBaseValue{}; // selling price

    static const Engine::RecordType Type;
};

// What a character must have reached before it makes a proposal.
struct CharacterProposalMasterModel {
    ::Core::Rarity Rarity{};
    int32_t RequireLoyalty{};
    int32_t RequireExceedLimitCount{};
    Core::CharacterProposalType ProposalType{};

    static const Engine::RecordType Type;
};

// What it costs to convert a character into another.
struct CharacterConvertMaterialMasterModel {
    int32_t ConvertMaterialGroupId{}; // the shop's offer refers to it
    ::Core::Rarity Rarity{};
    int32_t ItemKind{}; // a Core::ItemType: Gold or Character
    int32_t ItemId{};
    int32_t Amount{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
