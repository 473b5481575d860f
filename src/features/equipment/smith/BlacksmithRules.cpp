#include "features/equipment/smith/BlacksmithRules.h"

#include "engine/text/Format.h"
#include "features/campaign/CampaignManager.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/item/ItemManager.h"
#include "features/item/records/UserItemModel.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "ui/GoldLabels.h"
#include "ui/windows/FilterTypeModel.h"
#include "ui/windows/SortTypeModel.h"

#include <algorithm>

namespace Gui::Blacksmith {

using Core::Library;
using CoreManager::Campaign::CampaignManager;
using CoreManager::Equipment::EquipmentManager;
using CoreManager::Equipment::UserEquipmentModel;

const BlacksmithRules::PlayerModel& BlacksmithRules::GetPlayerModelData() {
    return CoreManager::User::Player();
}

EquipmentManager& BlacksmithRules::Equipments() {
    return *Library<EquipmentManager>();
}

// Lists

BlacksmithRules::CreateEntries BlacksmithRules::GetFilterSortCreatingEquip(const FilterTypeModel& filter,
                                                                           const SortTypeModel& sort) {
    const EquipmentManager& manager = Equipments();
    const auto filterAndSort = [&](const CreateEntries& entries) {
        return manager.GetSortCreateEquipmentListCommon(
            manager.GetFilteredCreateEquipmentList(entries, filter), GetPlayerModelData().UserEquipments,
            sort);
    };
    enum State { InProgress = 0, Craftable = 1 }; // tabs of the filter window; the third shows everything
    CreateEntries list = filterAndSort(manager.GetUserCreatingEquipments());
    if (filter.State == InProgress) return list;
    const CreateEntries recipes = filterAndSort(
        filter.State == Craftable ? manager.GetUserRecipesCreatable(GetPlayerModelData().UserItems)
                                  : manager.GetUserRecipes());
    list.insert(list.end(), recipes.begin(), recipes.end());
    return list;
}

BlacksmithRules::UserEquipments BlacksmithRules::GetFilterSortEquip(const FilterTypeModel& filter,
                                                                    const SortTypeModel& sort) {
    return Equipments().GetFilteredSortedEquipmentList(filter, sort);
}

// Owned items

BlacksmithRules::UserEquipment BlacksmithRules::GetUserEquipmentModel(const std::string& equipmentCd) {
    for (const auto& equipment : GetPlayerModelData().UserEquipments)
        if (equipment->ObjectCd == equipmentCd) return equipment;
    return nullptr;
}

int32_t BlacksmithRules::GetUserItemCount(int32_t itemId) {
    const auto item = Library<CoreManager::Item::ItemManager>()->GetUserItem(itemId);
    return item ? item->Count : 0;
}

int32_t BlacksmithRules::GetUserEquipmentCount(int32_t equipmentId) {
    return static_cast<int32_t>(
        std::ranges::count_if(GetPlayerModelData().UserEquipments,
                              [&](const auto& equipment) { return equipment->MasterId == equipmentId; }));
}

int32_t BlacksmithRules::GetWornEquipmentCount(int32_t equipmentId) {
    return static_cast<int32_t>(
        std::ranges::count_if(GetPlayerModelData().UserEquipments, [&](const auto& equipment) {
            return equipment->MasterId == equipmentId && !equipment->CharacterCd.empty();
        }));
}

bool BlacksmithRules::HasMaterials(const CreateEntry& recipe) {
    return Equipments().CheckMaterial(*recipe, GetPlayerModelData().UserItems);
}

// Prices

int32_t BlacksmithRules::GetDevelopmentMaxAmount() {
    return Library<CoreManager::Town::TownManager>()->GetBlacksmithDevelopMaxAmount();
}

int32_t BlacksmithRules::GetDevelopmentMakeCost(const CreateEntry& recipe, bool isWithoutCampaign) {
    const int32_t cost = Library<CoreManager::Town::TownManager>()->GetReduceEquipmentCreateGold(
        recipe->MasterId(), recipe->EquipmentRecipeMaster->MakeCost);
    return isWithoutCampaign ? cost : Library<CampaignManager>()->GetEquipmentCreateGold(cost);
}

int32_t BlacksmithRules::GetEquipmentCreateTime(int32_t seconds) {
    return Library<CampaignManager>()->GetEquipmentCreateTime(seconds);
}
std::string BlacksmithRules::CreateTimeLabel(int32_t seconds, const char* usual, const char* campaign) {
    const auto inMinutes = [](int32_t time) { return (time + 59) / 60; }; // rounded up
    const int32_t usualMinutes = inMinutes(seconds);
    const int32_t minutes = inMinutes(GetEquipmentCreateTime(seconds));
    return minutes == usualMinutes ? Engine::Format(usual, minutes)
                                   : Engine::Format(campaign, usualMinutes, minutes);
}
int32_t BlacksmithRules::GetRemainderSecond(const CreateEntry& slot) {
    constexpr std::string_view now = ""; // an empty text stands for the current time
    const double seconds =
        Core::ServerTimer::Instance()->GetRestTime(now, slot->CreateCompleteDate()).TotalSeconds();
    return std::max(static_cast<int32_t>(seconds), 0);
}
bool BlacksmithRules::IsOpenCampaignCreateGold() {
    return Library<CampaignManager>()->IsOpenCampaign(Core::CampaignType::EQUIPMENT_CREATE_GOLD);
}

int32_t BlacksmithRules::GetEquipmentFortifyGold(const UserEquipmentModel& equipment, int32_t addCount,
                                                 bool isWithoutCampaign) {
    const int32_t cost = Equipments().GetEquipmentFortifyGold(equipment, addCount);
    return isWithoutCampaign ? cost : Library<CampaignManager>()->GetEquipmentFortifyGold(cost);
}

bool BlacksmithRules::IsMaxLevelForEquipment(const UserEquipmentModel& equipment) {
    return equipment.AwakeningCount >= equipment.MaxAwakeningCount();
}

int32_t BlacksmithRules::GetEquipmentSellGold(const UserEquipmentModel& equipment) {
    return equipment.MaterialMaster->SellBaseGold +
           equipment.MaterialMaster->SellIncreaseGold * equipment.AwakeningCount;
}

std::string BlacksmithRules::OwnedGoldLabel(int32_t added) {
    return GoldLabels::OwnedGold(GetPlayerModelData().UserInfo->Gold + added);
}

} // namespace Gui::Blacksmith
