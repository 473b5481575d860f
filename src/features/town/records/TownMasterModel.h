#pragma once

#include "engine/data/Field.h"
#include "features/town/records/FacilityRows.h"

namespace CoreManager::Town {

struct TownMainMasterModel {
    int32_t TownRank{};
    int32_t NextRankExp{};
    int32_t TotalRankExp{};

    static const Engine::RecordType Type;
};

// A level of the town's population.
struct TownPopulationMasterModel {
    int32_t PopulationRank{};
    int32_t NextRankExp{};  // from this level to the next
    int32_t TotalRankExp{}; // where this level begins
    int32_t GiftFacilityId{};
    int32_t Amount{};
    int32_t ExpBase{};
    int32_t ExpBonus{};
    std::string DialogText;

    static const Engine::RecordType Type;
};

// The look of the town after a quest is cleared. Of the available rows, the one with the highest id applies.
struct TownResourceMasterModel {
    int32_t TownResourceId{};
    int32_t RequireQuestId{};    // 0 for always
    std::string TownMapResource; // suffixes of picture names
    std::string TownFacilityResource;
    std::string OfficeResource;

    static const Engine::RecordType Type;
};

struct TownSizeMasterModel {
    int32_t SizeRank{};
    int32_t RequireTownRank{};

    static const Engine::RecordType Type;
};

// A cell of the town's grid.
struct TownMapSettingMasterModel {
    int32_t TownSizeRank{};
    int32_t X{};
    int32_t Y{};
    int32_t AreaId{};
    int32_t ReservationArea{};

    bool IsReservationArea() const { return ReservationArea > 0; }

    static const Engine::RecordType Type;
};

struct TownMasterModel {
    std::vector<TownMainMasterModel> TownMainMasters;
    std::vector<TownPopulationMasterModel> TownPopulationMasters;
    std::vector<TownResourceMasterModel> TownResourceMasters;
    std::vector<TownSizeMasterModel> TownSizeMasters;
    std::vector<TownMapSettingMasterModel> TownMapSettingMasters;
    std::vector<FacilityMasterModel> FacilityMasters;
    std::vector<FacilityExpMasterModel> FacilityExpMasters;
    std::vector<FacilityProposalExpMasterModel> FacilityProposalExpMasters;
    std::vector<FacilityLevelProduceMasterModel> FacilityLevelProduceMasters;
    std::vector<FacilityLevelStatusMasterModel> FacilityLevelStatusMasters;
    std::vector<FacilityLevelConstantMasterModel> FacilityLevelConstantMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Town
