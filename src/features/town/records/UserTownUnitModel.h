#pragma once

#include "engine/data/Field.h"
#include "features/town/records/FacilityRows.h"
#include "features/town/records/UserFacilityModel.h"

namespace CoreManager::Town {

enum class TownUnitActionType : int32_t {
    NONE = 0,
    FEALTY_UP_SELF = 1,
    PROPOSAL_BUILD = 3,
    PROPOSAL_SKILL = 4,
    PROPOSAL_EQUIPMENT = 5,
    PROPOSAL_FRIEND_GREET_RECEIVE = 6,
};

// A character that walks around the town, and what it offers when tapped.
struct UserTownUnitModel {
    std::string CharacterCd;
    int32_t CharacterId{};
    int32_t Action{};
    Engine::Ptr<UserFacilityModel> UserFacility; // the building that it proposes to build or enlarge
    // For a friend's character that has come to greet the player. No reply contains these fields yet.
    std::string FriendCd;
    std::string FriendUserName;
    std::string CharacterName;

    // False if it proposes a building that has already reached its top level.
    bool IsAvailableAction() const;
    TownUnitActionType ActionType() const;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Town
