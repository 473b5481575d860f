#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Equipment {

// One of the blacksmith's slots, in which a piece of equipment is being made.
struct UserCreatingEquipmentModel {
    std::string ObjectCd;
    int32_t MasterId{};       // the recipe
    std::string RegisterDate; // when it began
    std::string CreateCompleteDate;

    bool IsCreated() const; // ready to be collected

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Equipment
