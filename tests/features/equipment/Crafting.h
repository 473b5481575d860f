#pragma once

#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentCreateResultModel.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

#include <algorithm>

namespace Play {

// Makes equipment and puts it on without using the screens. Characters and pieces are given by their codes.
struct Crafting {
    static std::string Make(Tourist& player, int32_t recipe) {
        const auto manager = Core::Library<CoreManager::Equipment::EquipmentManager>();
        std::string made;
        manager->Create(recipe, [manager, &made] {
            const std::string place = Core::Library<CoreManager::User::UserManager>()
                                          ->GetPlayer()
                                          .UserCreatingEquipments.back()
                                          ->ObjectCd;
            manager->CreateImmediateComplete(place, [manager, place, &made] {
                manager->CreateComplete(place,
                                        [&made](const auto& results) { made = results[0]->EquipmentCd; });
            });
        });
        player.WaitUntil("the piece is crafted", [&] { return !made.empty(); });
        return made;
    }

    static std::vector<std::string> Owned(int32_t equipmentId) {
        std::vector<std::string> pieces;
        for (const auto& piece : CoreManager::User::Player().UserEquipments)
            if (piece->MasterId == equipmentId) pieces.push_back(piece->ObjectCd);
        return pieces;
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
        player.WaitUntil("the equipment is changed", [&] { return isDone; });
    }
};

} // namespace Play
