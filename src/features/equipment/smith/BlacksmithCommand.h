#pragma once

#include "features/equipment/smith/BlacksmithRules.h"
#include "records/CharacterTypes.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Blacksmith {

// The ways from the blacksmith to other screens.
struct BlacksmithCommand {
    using UserEquipment = BlacksmithRules::UserEquipment;
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    static void GotoQuest();                                              // the player comes back here
    static void GotoBarrackEquipmentList(const UserEquipment& equipment); // it waits there
    static void GotoBarrackCharacterList(Core::BattleActionType potential);
    static void GotoBarrackCharacterEquipment(const UserCharacter& character);
};

} // namespace Gui::Blacksmith
