#include "features/expedition/screens/ExpeditionMembers.h"

#include "features/character/CharacterManager.h"
#include "features/character/records/UserProficiencyModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"

namespace Gui::Expedition {

using CoreManager::Character::UserCharacterModel;
using CoreManager::Character::UserProficiencyModel;

ExpeditionMembers ExpeditionMembers::Of(const std::vector<std::string>& characterCds) {
    ExpeditionMembers members; // copies, as later replies change the player's own records
    for (const std::string& code : characterCds)
        if (const auto character =
                Core::Library<CoreManager::Character::CharacterManager>()->GetUserCharacter(code))
            members.Characters.push_back(Engine::MakePtr<UserCharacterModel>(*character));
    for (const auto& proficiency : CoreManager::User::Player().UserProficiencies)
        if (members.Find(proficiency->CharacterCd))
            members.Proficiencies.push_back(Engine::MakePtr<UserProficiencyModel>(*proficiency));
    return members;
}

Engine::Ptr<UserCharacterModel> ExpeditionMembers::Find(const std::string& characterCd) const {
    for (const auto& character : Characters)
        if (character->ObjectCd == characterCd) return character;
    return nullptr;
}

} // namespace Gui::Expedition
