#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Vote {

struct VoteMainMasterModel {
    int32_t MasterId{};
    std::string Name;
    int32_t OpenType{};      // 0: open to everyone; 1: from a minimum level
    int32_t OpenCondition{}; // the minimum level
    std::string FromDate;
    std::string ToDate;      // the last moment to vote
    std::string ToDateEnd;   // the last moment to see the result
    int32_t AggregateTime{}; // how many seconds the count takes
    int32_t VoteItemId{};    // the ticket
    int32_t VoteItemKind{};
    int32_t ListGroupId{}; // its candidates

    static const Engine::RecordType Type;
};

// A candidate.
struct VoteListMasterModel {
    int32_t ListGroupId{};
    int32_t InitOrder{};
    int32_t CharacterId{};
    std::string VoteName;

    static const Engine::RecordType Type;
};

struct VoteMasterModel {
    std::vector<VoteMainMasterModel> VoteMainMasters;
    std::vector<VoteListMasterModel> VoteListMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Vote
