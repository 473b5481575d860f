#include "features/playerBattle/screens/MultiDeckFormationView.h"

#include "battle/session/BattleLauncher.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/character/records/ReinforcementUserCharacterModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "features/playerBattle/screens/PvpCommand.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpService.h"
#include "features/playerBattle/screens/PvpTopView.h"
#include "features/playerBattle/screens/PvpView.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "texts/ErrorMessages.h"
#include "texts/PvpMessages.h"

namespace Gui::Pvp {

COMPONENT_TYPE(MultiDeckFormationView, MultiDeckFormationViewBase);

using CoreManager::PlayerBattle::PlayerBattleUserModelUtils;

void MultiDeckFormationView::OnCreated() {
    MultiDeckFormationViewBase::OnCreated();
    // The contest may end, or points recover, while the window is open.
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/3, [this](int64_t) { UpdateBattleButton(); });
}

void MultiDeckFormationView::Open(const User& user) {
    Host().SetActive(true);
    SetUser(user);
    OpenWindow();
}

void MultiDeckFormationView::SetUser(const User& user) {
    _playerBattleUser = user;
    const auto stored = PlayerBattleUserModelUtils::GetDeck(user);
    // If none is stored, the decks put together here stay.
    SetDeckCharacters(stored ? DeckFormation(PvpContext::ROUND_BATTLE_DECK_COUNT, stored->DeckCharacters)
                             : Decks());
}

bool MultiDeckFormationView::IsSaved() const {
    const auto stored = PlayerBattleUserModelUtils::GetDeck(_playerBattleUser);
    if (!stored) return false;
    const DeckFormation storedDecks(PvpContext::ROUND_BATTLE_DECK_COUNT, stored->DeckCharacters);
    return storedDecks.CharacterCds() == Decks().CharacterCds();
}

void MultiDeckFormationView::OnEnabled() {
    if (!IsSaved()) SetDeckCharacters({PvpContext::ROUND_BATTLE_DECK_COUNT, OwnMembers()});
}

void MultiDeckFormationView::UpdateDeck(Callback updated) {
    if (IsSaved())
        CallUpdateDeck(Decks().CharacterCds(), std::move(updated));
    else if (updated)
        updated();
}

bool MultiDeckFormationView::IsOutdatedOnServer() const {
    return IsSaved() && PlayerBattleUserModelUtils::IsDeckUpdated(_playerBattleUser);
}

void MultiDeckFormationView::CallUpdateDeck(const Codes& characterCds, Callback saved) {
    PvpService::UpdateDeck(PvpContext::View().AreaId(), characterCds,
                           IfAlive([this, saved = std::move(saved)](const User& user) {
                               SetUser(user);
                               if (saved) saved();
                           }));
}

void MultiDeckFormationView::Close() {
    ClosePopupWindow(Host(), [this] {
        Host().SetActive(false);
        // Wait a frame: the new page fades out the last frame, which mustn't show this window any more.
        CallLater(0, [input = InputLock::Take()] { PvpContext::View().Top().Open(); });
    });
}

CoreManager::Deck::DeckCharacterList MultiDeckFormationView::OwnMembers() const {
    const CoreManager::Deck::DeckCharacterList members = Decks().DeckCharacters(); // new objects
    for (const auto& member : members) member->Character = PvpView::OwnCharacter(member->Character);
    return members;
}

void MultiDeckFormationView::OnClickGotoFormation() {
    PvpCommand::GotoDeckFormation(
        {.Deck = Engine::MakePtr<CoreManager::Deck::DeckModel>(PvpContext::View().AreaId(), OwnMembers()),
         .HasRounds = true,
         .Save = [this](const Codes& codes, Callback saved) { CallUpdateDeck(codes, std::move(saved)); }});
}

void MultiDeckFormationView::OnClickBattleButton() {
    PvpService::PlayerBattleStart(PvpContext::View().AreaId(), [] {
        Battle::BattleLauncher::OpenBattleScene(LoadSceneConst::PLAYER_BATTLE);
    });
}

std::string MultiDeckFormationView::GetNotReadyText() const {
    if (!PvpContext::View().IsPlayerBattlePointOK())
        return MessageConstants::ErrMsg_NotEnoughPlayerBattlePoint;
    return MultiDeckFormationViewBase::GetNotReadyText();
}
bool MultiDeckFormationView::IsOpen() const {
    return PvpContext::View().IsOpenToDate();
}

PvpCharacterDetailModel
MultiDeckFormationView::CreateDetailModel(const DeckFormation::UserCharacter& character) {
    // Members of a saved deck are shown as they were stored, others as they are now.
    if (IsSaved()) return PvpView::DetailOf(*_playerBattleUser, character);
    PvpCharacterDetailModel model =
        MultiDeckFormationViewBase::CreateDetailModel(PvpView::OwnCharacter(character));
    model.GotoEquipmentAction = PvpCommand::GotoCharacterEquipment;
    return model;
}

void MultiDeckFormationView::MarkMember(const DeckFormation::UserCharacter& character,
                                        CommonCharacterIconHandler& icon) const {
    PvpView::MarkPtBoost(character, icon);
}

void MultiDeckFormationView::SetHeaderInfo() {
    PvpContext::View().SetHeaderInfo(PvpContext::View().BattleData().PlayerBattleSetting->PlayerBattleName,
                                     [this] { Close(); });
}
std::string MultiDeckFormationView::GetDeckName(size_t deck) const {
    return Engine::Format(MessageConstants::PvpRoundBattleDeckTitle, deck + 1);
}
PvpCompleteDeckSelectView::Words MultiDeckFormationView::DeckSelectWords() const {
    return {MessageConstants::PvpCompleteDeckApplyConfirm, MessageConstants::PvpCompleteDeckApplyFinished};
}

} // namespace Gui::Pvp
