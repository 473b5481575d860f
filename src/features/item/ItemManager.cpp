#include "features/item/ItemManager.h"

#include "features/item/records/UserItemModel.h"
#include "network/services/ApiCategory.h"
#include "player/UserInfoModel.h"
#include "records/MasterRows.h"

namespace CoreManager::Item {

using Core::ItemType;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Item);

bool IsBattleType(int32_t type) {
    constexpr int32_t First = 1, Last = 6;
    return type >= First && type <= Last;
}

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

// The kinds after InstructionSkillItems are in the order of the types, which start at 1.
ItemType ItemManager::GetEquipSkillByItemType(int32_t specialSkillType) {
    if (!IsBattleType(specialSkillType)) throw std::invalid_argument("no such battle type");
    return static_cast<ItemType>(static_cast<int32_t>(ItemType::InstructionSkillItems) + specialSkillType);
}

int32_t ItemManager::GetEquipSkillIconName(int32_t specialSkillType) const {
    const auto item = GetItemMasterByItemType(GetEquipSkillByItemType(specialSkillType));
    return item ? item->ItemId : 0;
}

int32_t ItemManager::GetRecipeItemId(Core::BattleActionType battleActionType) const {
    // The kinds from DesignToEquipmentA on are in the order of the battle types, which start at 1.
    constexpr int32_t BeforeFirstDesign = static_cast<int32_t>(ItemType::DesignToEquipmentA) - 1;
    const auto type = static_cast<int32_t>(battleActionType);
    const auto kind =
        IsBattleType(type) ? static_cast<ItemType>(BeforeFirstDesign + type) : ItemType::INVALID;
    const auto item = GetItemMasterByItemType(kind);
    return item ? item->ItemId : 0;
}

} // namespace CoreManager::Item
