#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Equipment {

struct UserEquipmentModel;

// A finished piece that was collected from the blacksmith.
struct EquipmentCreateResultModel {
    std::string EquipmentCd;
    int32_t GreatSuccess{};
    Engine::Ptr<UserEquipmentModel> UserEquipment; // null if the player has no such piece

    bool IsGreatSuccess() const { return GreatSuccess == 1; }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Equipment
