#pragma once

#include "engine/Ptr.h"

#include <functional>
#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserProficiencyModel;
} // namespace CoreManager::Character
namespace CoreManager::Equipment {
struct UserEquipmentModel;
}

namespace Gui {

// Finds and changes who wears which equipment. Requests run behind a loading window; their callbacks run only
// on success, when the window closes.
struct WornEquipment {
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Codes = std::vector<std::string>;
    using Callback = std::function<void()>;

    static std::vector<UserEquipment> Of(const std::string& characterCd); // in slot order
    static UserCharacter WearerOf(const UserEquipment& equipment);        // null if nobody wears it
    static Engine::Ptr<CoreManager::Character::UserProficiencyModel>
    ProficiencyOfWearer(const UserEquipment& equipment);

    static void Wear(const std::string& characterCd, const Codes& equipmentCds, Callback callback);
    static void TakeOff(const UserEquipment& equipment, Callback callback); // its wearer keeps the rest
    // Switches protection on or off. The record passed in is updated too, even if the reply has replaced it
    // in the player's data.
    static void ChangeProtect(const UserEquipment& equipment, Callback callback);
};

} // namespace Gui
