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

// Who wears what. What the server is asked for goes below a loading window; its callback comes after success
// alone, when the window closes.
struct WornEquipment {
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Codes = std::vector<std::string>;
    using Callback = std::function<void()>;

    static std::vector<UserEquipment> Of(const std::string& characterCd); // in their places
    static UserCharacter WearerOf(const UserEquipment& equipment);        // missing for nobody
    static Engine::Ptr<CoreManager::Character::UserProficiencyModel>
    ProficiencyOfWearer(const UserEquipment& equipment);

    static void Wear(const std::string& characterCd, const Codes& equipmentCds, Callback callback);
    static void TakeOff(const UserEquipment& equipment, Callback callback); // its wearer keeps the rest
    // On or off. This record shows it as well, whatever the player's data holds by now.
    static void ChangeProtect(const UserEquipment& equipment, Callback callback);
};

} // namespace Gui
