#pragma once

#include "features/vote/records/VoteMasterModel.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}

namespace CoreManager::Vote {

// The number of votes for a character.
struct VoteSummaryModel {
    int32_t CharacterId{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

// A candidate with the votes of the last count.
struct VoteSummaryResultModel {
    Engine::Ptr<const VoteListMasterModel> ListMaster;
    Engine::Ptr<const Character::CharacterMainMasterModel> CharacterMain;
    int32_t VoteCount{};
};

} // namespace CoreManager::Vote
