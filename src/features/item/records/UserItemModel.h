#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Item {

struct ItemMainMasterModel;

// How many of an item the player owns.
struct UserItemModel {
    int32_t ItemId{};
    int32_t Count{};
    Engine::Ptr<const ItemMainMasterModel> MainMaster;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Item
