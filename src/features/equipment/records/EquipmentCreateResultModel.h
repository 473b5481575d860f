#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Equipment {

struct UserEquipmentModel;

// What came out of a place at the blacksmith's.
struct EquipmentCreateResultModel {
    std::string EquipmentCd;
    int32_t GreatSuccess{};
    Engine::Ptr<UserEquipmentModel> UserEquipment; // missing when the player has no such piece

    bool IsGreatSuccess() const { return GreatSuccess == 1; }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Equipment
