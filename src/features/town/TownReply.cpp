#include "features/character/CharacterManager.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/records/UserTownUnitModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "player/MasterLinks.h"
#include "player/PlayerReply.h"
#include "player/UserInfoModel.h"

namespace CoreManager::Application {

using Core::JsonUtils;
using Engine::Json;
using Engine::Ptr;
template <class Record> using List = User::PlayerModel::List<Record>;

void PlayerReply::UpdateUserTown(const Json& town) {
    m_player.UserTown = JsonUtils::ParseJsonObject<Town::UserTownModel>(town);
    MasterLinks::Link(*m_player.UserTown);
}

void PlayerReply::SetUserFacilities(const Json& facilities) {
    m_player.UserFacilities = Read<Town::UserFacilityModel>(facilities);
    LinkFacilities();
}

void PlayerReply::UpdateUserFacility(const Json& facility) {
    const Ptr<Town::UserFacilityModel> now = JsonUtils::ParseJsonObject<Town::UserFacilityModel>(facility);
    List<Town::UserFacilityModel>& held = m_player.UserFacilities;
    const auto found = std::find_if(held.begin(), held.end(), [&](const auto& facility) {
        return facility->FacilityId == now->FacilityId;
    });
    if (found == held.end()) {
        held.push_back(now);
    } else {
        (*found)->X = now->X;
        (*found)->Y = now->Y;
        (*found)->Level = now->Level;
        (*found)->Exp = now->Exp;
        (*found)->LastReceiveDate = now->LastReceiveDate;
    }
    LinkFacilities();
}

// Sets the effect map here, not in MasterLinks::Link, because that also links other players' buildings.
void PlayerReply::LinkFacilities() {
    for (const auto& facility : m_player.UserFacilities) MasterLinks::Link(*facility);
    const Engine::Ref<Town::TownManager> town = Core::Library<Town::TownManager>();
    town->SetFacilityEffectMap(m_player.UserFacilities);
    if (m_player.UserInfo) m_player.UserInfo->MaxStaminaBonus = town->GetTownStaminaMaxBonus();
}

void PlayerReply::UpdateUserTownUnits(const Json& units) {
    m_player.UserTownUnits = Read<Town::UserTownUnitModel>(units);
    for (const auto& unit : m_player.UserTownUnits) {
        const auto main =
            Core::Library<Character::CharacterManager>()->GetCharacterMasterModel(unit->CharacterId);
        if (!main) continue;
        for (const auto& facility : m_player.UserFacilities)
            if (!unit->UserFacility && facility->FacilityId == main->ProposalFacilityId)
                unit->UserFacility = facility;
    }
}

} // namespace CoreManager::Application
