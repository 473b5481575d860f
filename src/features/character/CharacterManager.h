#pragma once

#include "features/character/records/CharacterMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Character {

// All characters there are, and those that the player has.
class CharacterManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const CharacterMasterModel> CharacterMaster;

    void Initialize() override;
    void LoadUserData() override;

    // The row of a character that can be owned; missing when there is none.
    Engine::Ptr<const CharacterMainMasterModel> GetCharacterMaster(int32_t characterId) const;
};

} // namespace CoreManager::Character
