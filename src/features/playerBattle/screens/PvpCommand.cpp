#include "features/playerBattle/screens/PvpCommand.h"

#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/playerBattle/RestrictionUtils.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpView.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "network/errors/ServiceResultStatus.h"
#include "scenes/Refusal.h"
#include "texts/ErrorMessages.h"
#include "texts/PvpMessages.h"

namespace Gui::Pvp {

void PvpCommand::GotoExchange(int32_t shopId) {
    Shop::ExchangeContext::Open(MoveScenePoint::Pvp, shopId);
}
void PvpCommand::GotoPresent() {
    Screens::Open(MoveScenePoint::Present, MoveScenePoint::Pvp);
}

void PvpCommand::GotoCharacterEquipment(const DeckSettingOptions::UserCharacter& character) {
    Barrack::BarrackContext::OpenEquipmentOf(MoveScenePoint::Pvp, character, [](const auto& last) {
        PvpContext::View().BackFromCharacterEquipment(last);
    });
}

void PvpCommand::GotoDeckFormation(DeckSettingOptions options) {
    options.Name = MessageConstants::PvpDeck;
    options.Restrict = &CoreManager::PlayerBattle::RestrictionUtils::RestrictionPvp;
    options.Mark = &PvpView::MarkPtBoost;
    // Once the contest is over, the deck can't be saved any more. A message says so, and the deck screen
    // continues as if it had been saved.
    options.Save = [save = std::move(options.Save)](const std::vector<std::string>& characterCds,
                                                    const std::function<void()>& saved) {
        using Status = Core::Network::UserActionResultStatus;
        if (PvpContext::View().IsOpenToDate()) return save(characterCds, saved);
        ShowRefusal(Status::PlayerBattleExpired,
                    {{Status::PlayerBattleExpired, MessageConstants::ErrMsg_PlayerBattleExpired, saved}});
    };
    Barrack::BarrackContext::OpenDeckFormation(MoveScenePoint::Pvp, options);
}

void PvpCommand::GotoCharacterPreview(int32_t characterId) {
    constexpr int32_t limitBreaks = 0;
    Barrack::CharacterPreviewContext::OpenCharacterPreview(MoveScenePoint::Pvp, characterId, limitBreaks);
}

} // namespace Gui::Pvp
