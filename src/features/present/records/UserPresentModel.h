#pragma once

#include "engine/data/Field.h"
#include "records/ItemType.h"

namespace CoreManager::Present {

struct ReasonMasterModel;

// Something in the player's present box.
struct UserPresentModel {
    std::string ObjectCd;
    Core::ItemType ItemKind{};
    int32_t MasterId{}; // the character, equipment or item, depending on ItemKind
    int32_t Count{};
    std::string PresentDate;
    std::string ReceivableDate; // when it expires
    int32_t IsReceived{};
    std::string ReceivedDate;
    int32_t ReasonCd{};
    std::string ReasonParams; // separated by commas
    int32_t IsPaid{};
    Engine::Ptr<const ReasonMasterModel> ReasonMaster;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Present
