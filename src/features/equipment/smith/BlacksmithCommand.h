#pragma once

#include "features/equipment/smith/BlacksmithRules.h"
#include "records/CharacterTypes.h"

#include <functional>

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserProficiencyModel;
} // namespace CoreManager::Character

namespace Gui::Blacksmith {

// The ways from the blacksmith to other screens, and what he asks the server for characters. Each callback
// comes after success alone, without the loading window.
struct BlacksmithCommand {
    using Callback = std::function<void()>;
    using UserEquipment = BlacksmithRules::UserEquipment;
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    static void GotoQuest();                                              // the player comes back here
    static void GotoBarrackEquipmentList(const UserEquipment& equipment); // it waits there
    static void GotoBarrackCharacterList(Core::BattleActionType potential);
    static void GotoBarrackCharacterEquipment(const UserCharacter& character);

    static UserCharacter GetUserCharacterByEquipment(const UserEquipment& equipment); // who wears it
    static Engine::Ptr<CoreManager::Character::UserProficiencyModel>
    GetUserProficiencyBy(const std::string& characterCd, int32_t equipmentId);

    static void ProtectEquipment(const std::string& equipmentCd, Callback callback);
    static void UnequipEquipment(const UserCharacter& character, const std::string& equipmentCd,
                                 Callback callback);
};

} // namespace Gui::Blacksmith
