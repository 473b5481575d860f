#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"
#include "features/item/records/UserItemModel.h"
#include "framework/OpenPeriod.h"
#include "framework/ServerTimer.h"
#include "player/UserInfoModel.h"

#include <algorithm>

namespace CoreManager::Equipment {

using Core::ServerTimer;

namespace {

bool IsInItsPeriod(const EquipmentRecipeMasterModel& recipe) {
    return recipe.MakeAllowDate.empty() || recipe.MakeDenyDate.empty() ||
           Core::IsOpenNow(recipe.MakeAllowDate, recipe.MakeDenyDate);
}

} // namespace

EquipmentManager::Entry EquipmentManager::GetUserRecipe(int32_t recipeId) const {
    const auto entry = Engine::MakePtr<UserCreateEquipmentDataModel>();
    entry->EquipmentRecipeMaster = GetRecipe(recipeId);
    entry->EquipmentMainMaster = GetRecipeEquipmentMainMaster(recipeId);
    return entry;
}

EquipmentManager::Entries EquipmentManager::GetAllUserRecipes() const {
    Entries recipes;
    for (const auto& owned : Player().UserEquipmentRecipes) {
        const Entry entry = GetUserRecipe(owned->MasterId);
        if (!entry->EquipmentMainMaster) continue; // missing from the master data
        entry->UserEquipmentRecipe = owned;
        recipes.push_back(entry);
    }
    return recipes;
}

EquipmentManager::Entries EquipmentManager::GetUserRecipes() const {
    Entries recipes = GetAllUserRecipes();
    // The equipment was found through the recipe's row, so that row exists, too.
    std::erase_if(recipes, [](const Entry& entry) { return !IsInItsPeriod(*entry->EquipmentRecipeMaster); });
    return recipes;
}

EquipmentManager::Entries EquipmentManager::GetUserRecipesCreatable(const UserItems& itemModels) const {
    Entries recipes = GetUserRecipes();
    std::erase_if(recipes, [&](const Entry& entry) { return !CheckMaterial(*entry, itemModels); });
    return recipes;
}

EquipmentManager::Entries EquipmentManager::GetUserCreatingEquipments() const {
    Entries slots;
    for (const auto& slot : Player().UserCreatingEquipments) {
        const Entry entry = GetUserRecipe(slot->MasterId);
        if (!entry->EquipmentMainMaster) continue; // missing from the master data
        entry->UserCreatingEquipment = slot;
        slots.push_back(entry);
    }
    return slots;
}

EquipmentManager::Entries EquipmentManager::GetUserCreatingEquipmentsAndRecipes() const {
    Entries entries = GetUserCreatingEquipments();
    const Entries recipes = GetAllUserRecipes();
    entries.insert(entries.end(), recipes.begin(), recipes.end());
    return entries;
}

bool EquipmentManager::IsAnyCreated() const {
    return std::ranges::any_of(Player().UserCreatingEquipments,
                               [](const auto& slot) { return slot->IsCreated(); });
}

bool EquipmentManager::CheckMaterial(const UserCreateEquipmentDataModel& entry, const UserItems& itemModels) {
    const EquipmentRecipeMasterModel& recipe = *entry.EquipmentRecipeMaster;
    for (size_t index = 0; index < recipe.ResourceItemId.size(); ++index) {
        const int32_t itemId = recipe.ResourceItemId[index];
        if (itemId < 1) continue; // the recipe takes fewer than four materials
        const auto stack =
            std::ranges::find(itemModels, itemId, [](const auto& item) { return item->ItemId; });
        if (stack == itemModels.end() || (*stack)->Count < recipe.ResourceItemValue[index]) return false;
    }
    return true;
}

int32_t EquipmentManager::GetEquipmentFortifyGold(const UserEquipmentModel& equipment, int32_t addCount) {
    if (addCount < 1) return 0;
    const int32_t targetCount = std::min(equipment.AwakeningCount + addCount, equipment.MaxAwakeningCount());
    int32_t gold = equipment.MaterialMaster->EnhanceBaseGold; // due once, however many steps there are
    for (int32_t count = equipment.AwakeningCount; count < targetCount; ++count)
        gold += count * equipment.MaterialMaster->EnhanceIncreaseGold;
    return gold;
}

int32_t EquipmentManager::GetImmediateCompleteGemCost(const UserCreateEquipmentDataModel& entry) {
    const int32_t secondsPerGem = Player().UserInfo->EquipmentCreateReduceTimePerGem();
    // Either nothing is being made, or crystals can't shorten the time.
    if (entry.IsRecipe() || secondsPerGem <= 0) return 0;
    // Use the current time in whole seconds, as the server does.
    const ServerTimer::DateTime now = ServerTimer::Parse(ServerTimer::Instance()->ToString());
    const auto secondsLeft = static_cast<int32_t>(
        std::max(0.0, (ServerTimer::Parse(entry.CreateCompleteDate()) - now).TotalSeconds()));
    return (secondsLeft + secondsPerGem - 1) / secondsPerGem; // rounded up
}

} // namespace CoreManager::Equipment
