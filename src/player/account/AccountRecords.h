#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Account {

struct AccountTransferPrepareDataModel {
    std::string TransferId; // the code to enter on the other phone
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

// The account that a code belongs to.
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
