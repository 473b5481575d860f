#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"
#include "player/MasterLinks.h"
#include "player/PlayerReply.h"

#include <unordered_set>

namespace CoreManager::Application {

using Engine::Json;

void PlayerReply::UpdateUserEquipments(const Json& equipments) {
    m_player.UserEquipments = Read<Equipment::UserEquipmentModel>(equipments);
    CharactersByCode(m_player.UserCharacters).LinkAndAssign(m_player.UserEquipments);
}

void PlayerReply::SetUserEquipmentRecipes(const Json& recipes) {
    m_player.UserEquipmentRecipes = Read<Equipment::UserEquipmentRecipeModel>(recipes);
    for (const auto& recipe : m_player.UserEquipmentRecipes) MasterLinks::Link(*recipe);
}

void PlayerReply::UpdateUserEquipmentRecipes(const Json& recipes) {
    std::unordered_set<int32_t> ownedIds;
    for (const auto& recipe : m_player.UserEquipmentRecipes) ownedIds.insert(recipe->MasterId);
    for (const auto& recipe : Read<Equipment::UserEquipmentRecipeModel>(recipes)) {
        const bool isNew = ownedIds.insert(recipe->MasterId).second;
        if (isNew) m_player.UserEquipmentRecipes.push_back(recipe);
    }
    for (const auto& recipe : m_player.UserEquipmentRecipes) MasterLinks::Link(*recipe);
}

void PlayerReply::UpdateUserCreatingEquipments(const Json& creating) {
    m_player.UserCreatingEquipments = Read<Equipment::UserCreatingEquipmentModel>(creating);
}

} // namespace CoreManager::Application
