#include "features/friend/screens/MockBattleDeckFormationView.h"

#include "battle/session/BattleLauncher.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/deck/DeckModel.h"
#include "features/friend/FriendManager.h"
#include "features/friend/screens/FriendContext.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Refusal.h"
#include "texts/CharacterMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

COMPONENT_TYPE(MockBattleDeckFormationView, BaseDeckFormationView, FIELD("battle", m_gotoBattleButton),
               FIELD("close", m_closeButton));

void MockBattleDeckFormationView::AddEventListener() {
    BaseDeckFormationView::AddEventListener();
    Listen(m_deckFormationButton, [this] { OnClickDeckButton(); });
    Listen(m_gotoBattleButton, [this] { OnClickBattleButton(); });
    Listen(m_closeButton, Core::SeType::Cancel, [this] { Close(); });
}

void MockBattleDeckFormationView::Open(const std::string& friendCd) {
    m_friendCd = friendCd;
    OpenDeckFormation(FriendContext::AddUnloadList);
}

PvpCharacterDetailModel MockBattleDeckFormationView::CreateDetailModel(const UserCharacter& character) {
    return BaseDeckFormationView::CreateDetailModel(character, MoveScenePoint::FriendTop);
}

void MockBattleDeckFormationView::OnClickDeckButton() {
    Barrack::BarrackContext::OpenDeckFormation(MoveScenePoint::FriendTop, {.Deck = m_selecedDeck});
}

void MockBattleDeckFormationView::OnClickBattleButton() {
    if (m_selecedDeck->CharacterCds().empty())
        return AlertPopupManager::Show(MessageConstants::DeckMemberNoSelectedAlertMessage);
    SaveDeckId();
    const auto startBattle = [](const auto& startModel) {
        Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>()->SetBattleSession(startModel);
        Battle::BattleLauncher::OpenBattleScene(LoadSceneConst::PLAYER_BATTLE);
    };
    const auto explainMissingDeck = [](int32_t status) { // not called for any other reason
        ShowRefusal(status, {{status, MessageConstants::ErrMsg_NotFoundPlayerBattleDeck}});
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading, [=, friendCd = m_friendCd, deckId = m_selecedDeck->DeckId] {
            Core::Library<CoreManager::Friend::FriendManager>()->GetFriendUserModel(
                friendCd, deckId, startBattle, explainMissingDeck);
        });
}

} // namespace Gui
