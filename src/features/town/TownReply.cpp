#include "features/town/TownManager.h"
#include "features/town/records/UserTownModel.h"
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
    const Ptr<Town::UserFacilityModel> updated =
        JsonUtils::ParseJsonObject<Town::UserFacilityModel>(facility);
    List<Town::UserFacilityModel>& owned = m_player.UserFacilities;
    const auto found = std::find_if(owned.begin(), owned.end(), [&](const auto& candidate) {
        return candidate->FacilityId == updated->FacilityId;
    });
    if (found == owned.end()) {
        owned.push_back(updated);
    } else {
        // The town's map and characters refer to the existing record, so it isn't replaced.
        (*found)->X = updated->X;
        (*found)->Y = updated->Y;
        (*found)->Level = updated->Level;
        (*found)->Exp = updated->Exp;
        (*found)->LastReceiveDate = updated->LastReceiveDate;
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

} // namespace CoreManager::Application
