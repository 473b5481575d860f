#include "features/item/ItemManager.h"

namespace CoreManager::Item {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Item);

} // namespace

void ItemManager::Initialize() {
    LoadMasterData(Service, ItemMaster);
}
void ItemManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

Engine::Ptr<const ItemMainMasterModel> ItemManager::GetItemMaster(int32_t itemId) const {
    if (!ItemMaster) return nullptr;
    for (const ItemMainMasterModel& row : ItemMaster->ItemMainMasters)
        if (row.ItemId == itemId)
            return std::shared_ptr<const ItemMainMasterModel>(ItemMaster.Shared(), &row);
    return nullptr;
}

} // namespace CoreManager::Item
