#pragma once

#include "features/item/records/ItemMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Item {

// All items there are, and how many the player has.
class ItemManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const ItemMasterModel> ItemMaster;

    void Initialize() override;
    void LoadUserData() override;

    // Missing when there is none; the first of its kind.
    Engine::Ptr<const ItemMainMasterModel> GetItemMaster(int32_t itemId) const;
    Engine::Ptr<const ItemMainMasterModel> GetItemMasterByItemType(Core::ItemType itemType) const;
};

} // namespace CoreManager::Item
