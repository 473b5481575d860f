#pragma once

#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentCreateResultModel.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "tests/play/Tour.h"

#include <algorithm>

namespace Play {

// Gets a player something to wear, past the screens. Codes stand for characters and pieces.
struct Crafting {
    static std::string Make(Tourist& player, int32_t recipe) {
        auto& manager = *Core::Library<CoreManager::Equipment::EquipmentManager>();
        const auto& places =
            Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserCreatingEquipments;
        manager.Create(recipe, [] {});
        player.WaitUntil("it is begun", [&] { return !places.empty(); });
        player.Server.Clock().Advance(60);
        std::string made;
        manager.CreateComplete(places[0]->ObjectCd,
                               [&](const auto& results) { made = results[0]->EquipmentCd; });
        player.WaitUntil("it is made", [&] { return !made.empty(); });
        return made;
    }

    static std::string CharacterOf(int32_t masterId) {
        const auto& all = Core::Library<CoreManager::Character::CharacterManager>()->GetUserCharacters();
        return (*std::ranges::find_if(all, [&](const auto& owned) { return owned->MasterId == masterId; }))
            ->ObjectCd;
    }

    static void Wear(Player& player, const std::string& character, const std::vector<std::string>& pieces) {
        bool isDone = false;
        Core::Library<CoreManager::Character::CharacterManager>()->EquipEquipment(character, pieces,
                                                                                  [&] { isDone = true; });
        player.WaitUntil("it is worn", [&] { return isDone; });
    }
};

} // namespace Play
