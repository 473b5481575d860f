#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Gui::ScenarioList {

enum class AdvCategory : int32_t { NormalQuest = 0, EventQuest = 1, Opening = 2 };

// A story that can be watched again.
struct AdvDetailListModel {
    int32_t advId = 0;
    int32_t advType = 0; // a CoreManager::Quest::AdvType
    std::string title;   // the area's name
    std::string advName;
    int32_t questId = 0;
    int32_t areaId = 0;
};

// An area with its stories, in the order in which they happen; on the Opening tab, the latest comes first.
struct AdvListModel {
    AdvCategory advCategory{};
    int32_t areaId = 0;
    std::string title;
    std::vector<AdvDetailListModel> detailList;
};

} // namespace Gui::ScenarioList
