#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Account {

struct AccountTransferPrepareDataModel {
    std::string TransferId; // the code that the player carries to the other phone
    std::string TransferPassword;
    int32_t ExpirationDate{}; // Unix time
    bool IsUsed{};

    static const Engine::RecordType Type;
};

struct AccountIntegratePrepareDataModel {
    std::string IntegrateId;
    std::string TransferPassword;
    int32_t ExpirationDate{}; // Unix time
    bool IsUsed{};

    static const Engine::RecordType Type;
};

// Whose account a code stands for.
struct AccountTransferPreviewDataModel {
    std::string UserName;
    int32_t Level{};

    static const Engine::RecordType Type;
};
struct AccountIntegratePreviewDataModel {
    std::string UserName;
    int32_t Level{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Account
