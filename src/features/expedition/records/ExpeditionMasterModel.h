#pragma once

#include "engine/data/Field.h"

#include <optional>

namespace CoreManager::Expedition {

struct ExpeditionMainMasterModel {
    int32_t ExpeditionId{};
    std::string Title;
    std::string Description;
    int32_t OpenQuestId{}; // the quest that has to be cleared first
    int32_t CostGold{};
    int32_t NeedTime{};              // seconds
    std::array<int32_t, 5> ItemId{}; // possible rewards; 0 if unused
    std::array<int32_t, 5> ItemKind{};
    int32_t PointType{};       // selects its picture on the map
    std::string LocalPosition; // "x:y"

    std::optional<Engine::Vector2> Position() const; // empty if the text can't be parsed

    static const Engine::RecordType Type;
};

struct ExpeditionMasterModel {
    std::vector<ExpeditionMainMasterModel> ExpeditionMainMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Expedition
