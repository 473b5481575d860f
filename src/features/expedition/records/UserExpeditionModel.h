#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Expedition {

struct ExpeditionMainMasterModel;

// An expedition of the player: who is away on it, and until when.
struct UserExpeditionModel {
    int32_t ExpeditionId{};
    std::vector<std::string> DeckCharacterCds;
    std::string StartDate; // empty while it is not under way
    std::string EndDate;
    Engine::Ptr<const ExpeditionMainMasterModel> MainMaster;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Expedition
