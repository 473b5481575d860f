#pragma once

#include "engine/data/Field.h"

#include <optional>

namespace CoreManager::Expedition {

struct ExpeditionMainMasterModel {
    int32_t ExpeditionId{};
    std::string Title;
    std::string Description;
    int32_t OpenQuestId{}; // the quest to clear before
    int32_t CostGold{};
    int32_t NeedTime{};              // seconds
    std::array<int32_t, 5> ItemId{}; // what it may bring; 0 for an empty place
    std::array<int32_t, 5> ItemKind{};
    int32_t PointType{};       // the picture of its place on the map
    std::string LocalPosition; // "x:y"

    std::optional<Engine::Vector2> Position() const; // missing when the text names none

    static const Engine::RecordType Type;
};

struct ExpeditionMasterModel {
    std::vector<ExpeditionMainMasterModel> ExpeditionMainMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Expedition
