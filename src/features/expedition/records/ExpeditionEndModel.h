#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Expedition {

struct UserExpeditionModel;

struct ExpeditionRewardModel {
    int32_t ItemKind{}; // Core::ItemType
    int32_t MasterId{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

// The result of a finished expedition.
struct ExpeditionEndModel {
    std::vector<Engine::Ptr<ExpeditionRewardModel>> Rewards;
    Engine::Ptr<UserExpeditionModel> UserExpedition; // its state afterwards
    int32_t ExpeditionId{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Expedition
