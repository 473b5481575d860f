#include "features/character/SellCheckUtils.h"

#include "features/character/records/UserCharacterModel.h"
#include "features/deck/DeckManager.h"
#include "features/expedition/ExpeditionCheckUtils.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"

namespace CoreManager::Character {

SellCheckUtils::SellCheckResult SellCheckUtils::CheckSellChara(const UserCharacterModel& character) {
    if (character.IsProtect != 0) return SellCheckResult::NgProtect;
    if (User::Player().UserInfo->LeaderCharacterCd == character.ObjectCd) return SellCheckResult::NgLeader;
    if (Core::Library<Deck::DeckManager>()->IsDeckMember(character.ObjectCd))
        return SellCheckResult::NgDeckMember;
    if (Expedition::ExpeditionCheckUtils::IsExpedingMember(character.ObjectCd))
        return SellCheckResult::NgExpeditionMember;
    return SellCheckResult::OkSell;
}

} // namespace CoreManager::Character
