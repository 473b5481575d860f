#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Expedition {

struct ExpeditionMainMasterModel;

// The player's state in one expedition: who is on it, and until when.
struct UserExpeditionModel {
    int32_t ExpeditionId{};
    std::vector<std::string> DeckCharacterCds;
    std::string StartDate; // empty while not running
    std::string EndDate;
    Engine::Ptr<const ExpeditionMainMasterModel> MainMaster;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Expedition
