#pragma once

// The game does not use this file yet.

#include "framework/ActionStatus.h"

#include <map>
#include <string>

// The parameters for creating and removing units.
namespace Core::unit {

struct UnitCreationParamModel {
    int32_t level = 0, evo = 0;
    ActionStatus status{};
    int32_t count = 0, remainCount = 0;
};

struct UnitRemoveRequestModel {
    std::map<std::string, int32_t> list; // how many, by object code

    void AddUnit(const std::string& objectCd, int32_t count) { list[objectCd] += count; }
};

} // namespace Core::unit
