#include "features/barrack/screens/SellCheckUtils.h"

#include "features/character/records/UserCharacterModel.h"
#include "features/deck/DeckManager.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"

namespace Gui::Barrack {

SellCheckUtils::SellCheckResult
SellCheckUtils::CheckSellChara(const CoreManager::Character::UserCharacterModel& character) {
    const CoreManager::User::PlayerModel& player = CoreManager::User::Player();
    if (character.IsProtect != 0) return SellCheckResult::NgProtect;
    if (player.UserInfo->LeaderCharacterCd == character.ObjectCd) return SellCheckResult::NgLeader;
    if (Core::Library<CoreManager::Deck::DeckManager>()->IsDeckMember(character.ObjectCd))
        return SellCheckResult::NgDeckMember;
    if (player.IsExpedingMember(character.ObjectCd)) return SellCheckResult::NgExpeditionMember;
    return SellCheckResult::OkSell;
}

} // namespace Gui::Barrack
