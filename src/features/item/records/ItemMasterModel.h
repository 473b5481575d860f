#pragma once

#include "engine/data/Field.h"
#include "records/ItemType.h"
#include "records/Rarity.h"

namespace CoreManager::Item {

struct ItemMainMasterModel {
    int32_t ItemId{};
    std::string ItemName;
    std::string ItemText;
    Core::ItemType ItemKind{};
    int32_t ItemValue{}; // the value of one: points, experience, or a chance in thousandths
    int32_t ItemTime{};
    ::Core::Rarity Rarity{};
    std::string FromDate; // when it can be used; empty for always
    std::string ToDate;

    static const Engine::RecordType Type;
};

// One kind of item in a set.
struct ItemSetMasterModel {
    int32_t SetItemId{};
    int32_t ItemId{};
    Core::ItemType ItemKind{};
    int32_t ItemValue{}; // how many

    static const Engine::RecordType Type;
};

struct ItemMasterModel {
    std::vector<ItemMainMasterModel> ItemMainMasters;
    std::vector<ItemSetMasterModel> ItemSetMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Item
