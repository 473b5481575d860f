#pragma once

#include "engine/data/Field.h"
#include "records/FacilityEffectType.h"

namespace CoreManager::Town {

enum class FacilityType : int32_t {
    None = 0,
    BaseCastle = 1,
    TrainingCenter = 2,
    Blacksmith = 3,
    Arena = 4,
    MagicSquare = 5,
    ProduceGold = 100,
    CharaParameterUp = 101,
};

// A kind of building.
struct FacilityMasterModel {
    int32_t FacilityId{};
    int32_t FacilityKind{}; // a FacilityType
    std::string Name;
    std::string Caption;
    std::string ShortCaption;
    int32_t ExpType{};
    int32_t MaxLevel{};
    int32_t LevelEffectType{}; // matches LevelEffectType of the effect rows
    std::string EffectType;
    int32_t BuildAreaId{};
    std::string ImageName;

    static const Engine::RecordType Type;
};

struct FacilityExpMasterModel {
    int32_t ExpType{};
    int32_t Level{};
    int32_t NextGold{};
    int32_t TotalGold{};

    static const Engine::RecordType Type;
};

struct FacilityProposalExpMasterModel {
    int32_t Rarity{};
    int32_t Amount{};

    static const Engine::RecordType Type;
};

// The gold that a building makes, at level 1 and at its top level.
struct FacilityLevelProduceMasterModel {
    int32_t LevelEffectType{};
    int32_t PerHourAmountMin{};
    int32_t PerHourAmountMax{};
    int32_t StockMin{}; // how much can accumulate at the first level
    int32_t StockMax{}; // and at the highest

    static const Engine::RecordType Type;
};

// The effects of a building, as comma-separated lists with an entry for each effect.
struct FacilityLevelStatusMasterModel {
    int32_t LevelEffectType{};
    std::string Types;    // Core::FacilityEffectTypes
    std::string ValueMin; // at level 1
    std::string ValueMax; // at the top level

    // These throw DataError if their text isn't a list of numbers.
    std::vector<int32_t> types() const;
    std::vector<Core::FacilityEffectType> effectTypes() const;
    std::vector<int32_t> values_min() const;
    std::vector<int32_t> values_max() const;
    bool IsReadable() const; // all are lists of numbers of the same length

    static const Engine::RecordType Type;
};

// The name of an effect.
struct FacilityLevelConstantMasterModel {
    Core::FacilityEffectType EffectType{};
    std::string EffectName;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Town
