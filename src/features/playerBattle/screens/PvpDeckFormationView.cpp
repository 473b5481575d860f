#include "features/playerBattle/screens/PvpDeckFormationView.h"

#include "battle/records/BattleSessionModel.h"
#include "battle/session/BattleLauncher.h"
#include "engine/Random.h"
#include "engine/draw/Label.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/ReinforcementUserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/deck/DeckManager.h"
#include "features/deck/widgets/BarrackRecommendDeckView.h"
#include "features/playerBattle/RestrictionUtils.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "features/playerBattle/screens/PvpCommand.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpService.h"
#include "features/playerBattle/screens/PvpTopView.h"
#include "features/playerBattle/screens/PvpView.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/PvpMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::Pvp {

COMPONENT_TYPE(PvpDeckFormationView, Core::BaseBehaviour, FIELD("window", m_deckFormationWindow),
               FIELD("deck", m_deckView), FIELD("recommend", m_recommendFormationButton),
               FIELD("edit", m_deckFormationButton), FIELD("complete", m_completeDeckFormationButton),
               FIELD("completeText", m_completeDeckButtonText), FIELD("battle", m_gotoBattleButton),
               FIELD("noPoints", m_noPointsText), FIELD("recommendPopup", m_recommendDeckView),
               FIELD("selectPopup", m_completeDeckSelectView));

using CoreManager::Character::CharacterManager;
using CoreManager::PlayerBattle::PlayerBattleUserModelUtils;

void PvpDeckFormationView::OnCreated() {
    Listen(m_recommendFormationButton, [this] { OnClickRecommendFormation(); });
    Listen(m_deckFormationButton, [this] { OnClickGotoDeckFormation(); });
    Listen(m_completeDeckFormationButton, [this] { OnClickCompleteDeck(); });
    Listen(m_gotoBattleButton, [this] { OnClickGotoBattle(); });
    // The contest may end, or points recover, while the window is open.
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/3, [this](int64_t) { UpdateBattleButton(); });
    m_deckView->SetOpenDetailCallback(
        [this](const UserCharacter& character) { OpenCharacterDetail(character); });
}

void PvpDeckFormationView::Open(const User& playerBattleUser) {
    m_playerBattleUserModel = playerBattleUser;
    Host().SetActive(true);
    PvpContext::View().SetHeaderInfo(PvpContext::View().BattleData().PlayerBattleSetting->PlayerBattleName,
                                     [this] { Close(); });
    UpdateDeckAndBattleButton();
    OpenPopupWindow(*m_deckFormationWindow);
    if (!m_playerBattleUserModel) SetLastDeckMember(); // enters the contest
}

// Enters the contest with the deck last used, as far as the player still has its members.
void PvpDeckFormationView::SetLastDeckMember() {
    Codes codes = PvpService::GetLastUseDeckMember();
    std::erase_if(codes, [](const std::string& code) {
        return !Core::Library<CharacterManager>()->GetUserCharacter(code);
    });
    if (codes.empty() || !PvpContext::View().IsOpenToDate()) return;
    // Spreads out the requests, as many players open the arena when a contest begins.
    constexpr float shortestWait = 0.2f, longestWait = 3;
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Engine::Timers::Once(Engine::Ref(this), Engine::Random::Float(shortestWait, longestWait),
                         [this, codes] { CallUpdateDeck(codes, /*saved=*/{}); });
}

void PvpDeckFormationView::Close() {
    ClosePopupWindow(*m_deckFormationWindow, [this] {
        Host().SetActive(false);
        // Wait a frame: the new page fades out the last frame, which mustn't show this window any more.
        CallLater(0, [input = InputLock::Take()] { PvpContext::View().Top().Open(); });
    });
}

// Drawing

void PvpDeckFormationView::UpdateDeckAndBattleButton() {
    const auto deck = PlayerBattleUserModelUtils::GetDeck(m_playerBattleUserModel);
    m_completeDeckFormationButton->SetInteractable(
        !deck || PlayerBattleUserModelUtils::IsDeckUpdated(m_playerBattleUserModel));
    m_completeDeckButtonText->SetText(deck ? MessageConstants::PvpButtonUpdateDeck
                                           : MessageConstants::PvpButtonCompleteDeckApply);
    if (deck)
        m_deckView->SetDeckParams(*deck, MessageConstants::PvpDeck, PvpContext::AddUnloadList);
    else
        m_deckView->SetAllEmptyDeckParams(MessageConstants::PvpDeck);
    m_deckView->MarkMembers(&PvpView::MarkPtBoost);
    UpdateBattleButton();
}

void PvpDeckFormationView::UpdateBattleButton() {
    const bool hasPoints = PvpContext::View().IsPlayerBattlePointOK();
    m_gotoBattleButton->SetInteractable(m_playerBattleUserModel && !m_playerBattleUserModel->Decks.empty() &&
                                        PvpContext::View().IsOpenToDate() && hasPoints);
    m_noPointsText->Host().SetActive(!hasPoints);
    m_noPointsText->SetText(PvpContext::View().BattleData().IsRanked()
                                ? MessageConstants::ErrMsg_NotEnoughPlayerRankBattlePoint
                                : MessageConstants::ErrMsg_NotEnoughPlayerBattlePoint);
}

void PvpDeckFormationView::OpenCharacterDetail(const UserCharacter& character,
                                               PvpCharacterDetailPanel panel) {
    if (m_playerBattleUserModel)
        PvpContext::View().OpenCharacterDetail(PvpView::DetailOf(*m_playerBattleUserModel, character), panel);
}

// Saving

void PvpDeckFormationView::CallUpdateDeck(const Codes& characterCds, Callback saved) {
    PvpService::UpdateDeck(PvpContext::View().AreaId(), characterCds,
                           IfAlive([this, saved = std::move(saved)](const User& user) {
                               m_playerBattleUserModel = user;
                               UpdateDeckAndBattleButton();
                               if (saved) saved();
                           }));
}

// Stores the same members again, with the equipment and skills that they have now.
void PvpDeckFormationView::UpdateDeck(Callback updated) {
    Codes codes;
    if (m_playerBattleUserModel)
        for (const auto& character : m_playerBattleUserModel->Characters)
            codes.push_back(character->ObjectCd);
    CallUpdateDeck(codes, std::move(updated));
}

void PvpDeckFormationView::CheckAndCallUpdateDeck(const std::vector<UserCharacter>& characters,
                                                  Callback saved) {
    if (characters.empty())
        return AlertPopupManager::Show(MessageConstants::DeckMemberNoSelectedAlertMessage,
                                       {.Then = IfAlive([this] { OnClickRecommendFormation(); })});
    Codes codes;
    for (const UserCharacter& character : characters) codes.push_back(character->ObjectCd);
    CallUpdateDeck(codes, std::move(saved));
}

// Buttons

void PvpDeckFormationView::OnClickRecommendFormation() {
    m_recommendDeckView->OpenStageRecommendDeck([this](Core::AttributeType attribute,
                                                       Core::CharacterStatus status) {
        const auto manager = Core::Library<CharacterManager>();
        const auto allowed =
            CoreManager::PlayerBattle::RestrictionUtils::RestrictionPvp(manager->GetUserCharacters());
        const auto recommended = manager->GetReccomendDeck(allowed, attribute, status, /*isQuestDeck=*/false);
        CheckAndCallUpdateDeck(recommended, /*saved=*/{});
    });
}

void PvpDeckFormationView::OnClickGotoDeckFormation() {
    const int32_t area = PvpContext::View().AreaId();
    const auto members = Core::Library<CoreManager::Deck::DeckManager>()->GetPlayerBattleDeckList(area);
    PvpCommand::GotoDeckFormation(
        {.Deck = Engine::MakePtr<CoreManager::Deck::DeckModel>(/*deckId=*/area, members),
         .Save = [this](const Codes& codes, Callback saved) { CallUpdateDeck(codes, std::move(saved)); }});
}

void PvpDeckFormationView::OnClickCompleteDeck() {
    // Once a deck is stored, this button updates it instead.
    if (PlayerBattleUserModelUtils::GetDeck(m_playerBattleUserModel)) return UpdateDeck(/*updated=*/{});
    m_completeDeckSelectView->Open(
        {MessageConstants::PvpCompleteDeckApplyConfirm, MessageConstants::PvpCompleteDeckApplyFinished},
        PvpContext::AddUnloadList,
        [this](const std::vector<UserCharacter>& characters, Callback applied) {
            CheckAndCallUpdateDeck(characters, std::move(applied));
        },
        &PvpView::MarkPtBoost);
}

void PvpDeckFormationView::OnClickGotoBattle() {
    if (Battle::BattleLauncher::WarnIfBoxesFull(MoveScenePoint::Pvp)) return;
    PvpService::PlayerBattleStart(PvpContext::View().AreaId(), [] {
        const auto& session =
            Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>()->BattleSessionData;
        PvpService::SaveLastUseDeckMember(*session->PlayerBattleStartData->ArmyPlayerUser);
        Battle::BattleLauncher::OpenBattleScene(LoadSceneConst::PLAYER_BATTLE);
    });
}

} // namespace Gui::Pvp
