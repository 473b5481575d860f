#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Equipment {

// A place at the blacksmith's in which equipment is being crafted.
struct UserCreatingEquipmentModel {
    std::string ObjectCd;
    int32_t MasterId{};       // the recipe
    std::string RegisterDate; // when it began
    std::string CreateCompleteDate;

    bool IsCreated() const; // it can be taken out

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Equipment
