#pragma once

#include "features/vote/records/VoteMasterModel.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}

namespace CoreManager::Vote {

// How many votes a character has.
struct VoteSummaryModel {
    int32_t CharacterId{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

// A candidate with the votes that the last count has found.
struct VoteSummaryResultModel {
    Engine::Ptr<const VoteListMasterModel> ListMaster;
    Engine::Ptr<const Character::CharacterMainMasterModel> CharacterMain;
    int32_t VoteCount{};
};

} // namespace CoreManager::Vote
