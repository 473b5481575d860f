#include "features/item/ItemManager.h"

#include "features/item/records/UserItemModel.h"
#include "network/services/ApiCategory.h"
#include "player/UserInfoModel.h"
#include "records/MasterRows.h"

namespace CoreManager::Item {

using Core::ItemType;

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

std::vector<Engine::Ptr<const ItemSetMasterModel>> ItemManager::GetDivideSetItem(int32_t setItemId) const {
    return Core::AllRows(ItemMaster, &ItemMasterModel::ItemSetMasters,
                         [&](const auto& row) { return row.SetItemId == setItemId; });
}

bool ItemManager::IsGachaTicketKind(int32_t itemId) const {
    const auto item = GetItemMaster(itemId);
    return item && item->ItemKind == ItemType::GachaTicket;
}

Engine::Ptr<UserItemModel> ItemManager::GetUserItem(int32_t itemId) const {
    const auto& stacks = Player().UserItems;
    const auto found = std::ranges::find(stacks, itemId, [](const auto& stack) { return stack->ItemId; });
    return found == stacks.end() ? nullptr : *found;
}

int32_t ItemManager::GetUserItemPossession(int32_t itemId) const {
    const auto item = GetItemMaster(itemId);
    if (!item) return 0;
    const User::UserInfoModel& user = *Player().UserInfo;
    switch (item->ItemKind) {
    case ItemType::Gem:
        return user.TotalGem();
    case ItemType::PaidGem:
        return user.PaidGem;
    case ItemType::Gold:
        return user.Gold;
    case ItemType::GachaPoint:
        return user.GachaPoint;
    default:
        const auto stack = GetUserItem(itemId);
        return stack ? stack->Count : 0;
    }
}

ItemType ItemManager::GetEquipSkillByItemType(int32_t specialSkillType) {
    if (specialSkillType < 1 || specialSkillType > 6) throw std::invalid_argument("no such battle type");
    return static_cast<ItemType>(static_cast<int32_t>(ItemType::InstructionSkillItems) + specialSkillType);
}

int32_t ItemManager::GetEquipSkillIconName(int32_t specialSkillType) const {
    const auto item = GetItemMasterByItemType(GetEquipSkillByItemType(specialSkillType));
    return item ? item->ItemId : 0;
}

int32_t ItemManager::GetRecipeItemId(Core::BattleActionType battleActionType) const {
    const auto type = static_cast<int32_t>(battleActionType);
    const auto item = GetItemMasterByItemType(static_cast<ItemType>(type < 1 || type > 6 ? 0 : 450 + type));
    return item ? item->ItemId : 0;
}

} // namespace CoreManager::Item
