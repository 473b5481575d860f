#include "features/expedition/ExpeditionCheckUtils.h"

#include "features/character/records/UserCharacterModel.h"
#include "features/deck/DeckManager.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"

#include <algorithm>
#include <cmath>

namespace CoreManager::Expedition {

ExpeditionStatus ExpeditionCheckUtils::CheckExpeditionStatus(int32_t expeditionId) {
    const auto expedition = Core::Library<ExpeditionManager>()->GetUserExpedition(expeditionId);
    const bool hasDates = expedition && (!expedition->StartDate.empty() || !expedition->EndDate.empty());
    if (!hasDates) return ExpeditionStatus::NonExpedition;
    const bool hasStarted =
        Core::ServerTimer::Instance()->IsValidityDateTime(expedition->StartDate, /*to=*/{});
    if (!hasStarted) return ExpeditionStatus::NonExpedition;
    const bool isAway = expedition->EndDate.empty() || SecondsLeft(*expedition) > 0;
    return isAway ? ExpeditionStatus::NowExpedition : ExpeditionStatus::EndExpedition;
}

bool ExpeditionCheckUtils::IsNotChangedStatus(int32_t expeditionId) {
    const ExpeditionStatus status = CheckExpeditionStatus(expeditionId);
    return status == ExpeditionStatus::NowExpedition || status == ExpeditionStatus::EndExpedition;
}

int32_t ExpeditionCheckUtils::SecondsLeft(const UserExpeditionModel& expedition) {
    if (expedition.EndDate.empty()) return 0;
    const Engine::TimeSpan left =
        Core::ServerTimer::Parse(expedition.EndDate) - Core::ServerTimer::Instance()->GetServerTimeNow();
    return static_cast<int32_t>(std::max(0.0, std::ceil(left.TotalSeconds())));
}

bool ExpeditionCheckUtils::IsBack(const UserExpeditionModel& expedition) {
    const bool wasSentOut =
        !expedition.DeckCharacterCds.empty() && !expedition.StartDate.empty() && !expedition.EndDate.empty();
    return wasSentOut && SecondsLeft(expedition) == 0;
}

ExpeditionMemberCheckResult
ExpeditionCheckUtils::CheckExpeditionCharacter(const Character::UserCharacterModel& character) {
    if (Core::Library<Deck::DeckManager>()->IsDeckMember(character.ObjectCd))
        return ExpeditionMemberCheckResult::NgDeckMember;
    return User::Player().IsExpedingMember(character.ObjectCd) ? ExpeditionMemberCheckResult::OtherExpedition
                                                               : ExpeditionMemberCheckResult::OkDeckMember;
}

ExpeditionCheckUtils::Characters ExpeditionCheckUtils::sortUserCharacter(const Characters& characters) {
    Characters sorted;
    for (const auto group :
         {ExpeditionMemberCheckResult::OkDeckMember, ExpeditionMemberCheckResult::OtherExpedition,
          ExpeditionMemberCheckResult::NgDeckMember})
        std::ranges::copy_if(characters, std::back_inserter(sorted), [group](const auto& character) {
            return CheckExpeditionCharacter(*character) == group;
        });
    return sorted;
}

} // namespace CoreManager::Expedition
