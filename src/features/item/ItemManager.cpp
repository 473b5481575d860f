#include "features/item/ItemManager.h"

#include "records/MasterRows.h"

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
    return Core::FirstRow(ItemMaster, &ItemMasterModel::ItemMainMasters,
                          [&](const auto& row) { return row.ItemId == itemId; });
}

Engine::Ptr<const ItemMainMasterModel> ItemManager::GetItemMasterByItemType(Core::ItemType itemType) const {
    return Core::FirstRow(ItemMaster, &ItemMasterModel::ItemMainMasters,
                          [&](const auto& row) { return row.ItemKind == itemType; });
}

} // namespace CoreManager::Item
