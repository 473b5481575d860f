#include "features/town/records/UserTownUnitModel.h"

namespace CoreManager::Town {

RECORD(UserTownUnitModel, FIELD("characterCd", CharacterCd), FIELD("characterId", CharacterId),
       FIELD("action", Action));

bool UserTownUnitModel::IsAvailableAction() const {
    const bool isProposal = Action == static_cast<int32_t>(TownUnitActionType::PROPOSAL_BUILD);
    const bool isKnown = UserFacility && UserFacility->MainMaster;
    return !isProposal || !isKnown || UserFacility->Level != UserFacility->MainMaster->MaxLevel;
}

TownUnitActionType UserTownUnitModel::ActionType() const {
    return IsAvailableAction() ? static_cast<TownUnitActionType>(Action) : TownUnitActionType::NONE;
}

} // namespace CoreManager::Town
