#include "features/character/CharacterManager.h"

namespace CoreManager::Character {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Character);

} // namespace

void CharacterManager::Initialize() {
    LoadMasterData(Service, CharacterMaster);
}
void CharacterManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

Engine::Ptr<const CharacterMainMasterModel> CharacterManager::GetCharacterMaster(int32_t characterId) const {
    if (!CharacterMaster) return nullptr;
    for (const CharacterMainMasterModel& row : CharacterMaster->CharacterMainMasters)
        if (row.CharacterId == characterId)
            return std::shared_ptr<const CharacterMainMasterModel>(CharacterMaster.Shared(), &row);
    return nullptr;
}

} // namespace CoreManager::Character
