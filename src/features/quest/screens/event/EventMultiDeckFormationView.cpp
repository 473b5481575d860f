#include "features/quest/screens/event/EventMultiDeckFormationView.h"

#include "battle/session/BattleLauncher.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/deck/DeckManager.h"
#include "features/deck/widgets/PvpBaseDeckView.h"
#include "features/quest/QuestBattleFieldTypeExtention.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Quest {

COMPONENT_TYPE(EventMultiDeckFormationView, MultiDeckFormationViewBase, FIELD("field", m_textFieldEffect));

using CoreManager::Deck::DeckManager;
using CoreManager::Quest::QuestBattleFieldTypeExtention;

void EventMultiDeckFormationView::Open(const Quest& userQuest) {
    Host().SetActive(true);
    m_userQuestData = userQuest;
    QuestContext::View().SetCurrentNormalQuest(userQuest);
    m_textFieldEffect->SetText(
        QuestBattleFieldTypeExtention::ToString(userQuest->Mst_QuestData->AdvantageBattleFieldType));
    LoadDecks();
    OpenWindow();
    // If this event has no decks yet, save those of the last event for it.
    if (Decks().IsEachFull() && Core::Library<DeckManager>()->GetDeckBy(DeckId())->DeckCharacters.empty())
        CallUpdateDeck(Decks().CharacterCds(), /*saved=*/{});
}

void EventMultiDeckFormationView::LoadDecks() {
    SetDeckCharacters(
        {QuestContext::BOSS_EVENT_DECK_COUNT, Core::Library<DeckManager>()->GetEventBossDecks(DeckId())});
}

// Also keeps them on this device, for the next event.
void EventMultiDeckFormationView::SetDeckCharacters(DeckFormation decks) {
    MultiDeckFormationViewBase::SetDeckCharacters(std::move(decks));
    if (const auto members = Decks().DeckCharacters(); !members.empty())
        Core::Library<DeckManager>()->SaveEventBossDecks(members);
}

void EventMultiDeckFormationView::MarkMember(const DeckFormation::UserCharacter& character,
                                             CommonCharacterIconHandler& icon) const {
    icon.SetMaskBattleFieldEffect(QuestBattleFieldTypeExtention::IsDisplayAble(
        *m_userQuestData, character->MainMaster->BattleFieldType));
}

PvpCharacterDetailModel
EventMultiDeckFormationView::CreateDetailModel(const DeckFormation::UserCharacter& character) {
    PvpCharacterDetailModel model = MultiDeckFormationViewBase::CreateDetailModel(character);
    model.GotoEquipmentAction = [this](const DeckFormation::UserCharacter& shown) {
        const auto showAgain = IfAlive([this](const DeckFormation::UserCharacter& lastEquipped) {
            SetDeckCharacters(Decks()); // the members may be stronger now
            OpenCharacterDetail(lastEquipped, PvpCharacterDetailPanel::Equip);
        });
        // From there the player can go on to other characters; leaving leads back through them one by one.
        Barrack::BarrackContext::OpenEquipmentOf(MoveScenePoint::Quest, shown, showAgain,
                                                 /*isStepByStep=*/true);
    };
    return model;
}

void EventMultiDeckFormationView::SetHeaderInfo() {
    QuestContext::View().SetHeaderInfo(m_userQuestData->Mst_QuestAreaData->AreaName, [this] { Close(); });
}

std::string EventMultiDeckFormationView::GetDeckName(size_t deck) const {
    return Engine::Format(MessageConstants::BossEventDeckName, deck + 1);
}

PvpCompleteDeckSelectView::Words EventMultiDeckFormationView::DeckSelectWords() const {
    return {MessageConstants::CompleteDeckApplyConfirm, MessageConstants::CompleteDeckApplyFinished};
}

void EventMultiDeckFormationView::CallUpdateDeck(const Codes& characterCds, Callback saved) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<DeckManager>()->Update(Core::DeckType::BOSS_EVENT, DeckId(), characterCds,
                                         IfAlive([this, saved = std::move(saved)] {
                                             LoadingViewManager::Instance()->CloseLoadingWindow();
                                             LoadDecks();
                                             if (saved) saved();
                                         }));
}

// Full decks are saved at once. Incomplete ones replace those on the server only if the player wants it.
bool EventMultiDeckFormationView::IsOutdatedOnServer() const {
    const auto saved = Core::Library<DeckManager>()->GetDeckBy(DeckId());
    const DeckFormation savedDecks(QuestContext::BOSS_EVENT_DECK_COUNT, saved->DeckCharacters);
    return !Decks().DeckCharacters().empty() && Decks().CharacterCds() != savedDecks.CharacterCds();
}

void EventMultiDeckFormationView::OnClickGotoFormation() {
    // If decks are saved there, the reply replaces all of these records.
    const auto showAgain = IfAlive([this, recordsBefore = CoreManager::User::Player().UserDecks] {
        if (CoreManager::User::Player().UserDecks != recordsBefore)
            LoadDecks();
        else
            SetDeckCharacters(Decks()); // unsaved changes stay
    });
    Barrack::BarrackContext::OpenDeckFormation(
        MoveScenePoint::Quest,
        {.Deck = Engine::MakePtr<CoreManager::Deck::DeckModel>(DeckId(), Decks().DeckCharacters()),
         .Quest = m_userQuestData,
         .Returned = showAgain});
}

void EventMultiDeckFormationView::OnClickBattleButton() {
    if (!m_userQuestData->CanPlayMoreOfToday())
        return AlertPopupManager::Show(Engine::Format(MessageConstants::CanNotPlayMoreAtToday,
                                                      m_userQuestData->Mst_QuestData->MaxPlayInDay));
    if (Battle::BattleLauncher::WarnIfBoxesFull(MoveScenePoint::Quest)) return;
    QuestContext::View().SetCurrentNormalQuest(m_userQuestData);
    QuestContext::View().CallStartBattle(Core::Library<DeckManager>()->GetDeckBy(DeckId()));
}

void EventMultiDeckFormationView::Close() {
    ClosePopupWindow(Host(), [this] {
        Host().SetActive(false);
        QuestContext::View().SetCurrentNormalQuest(nullptr);
        // Wait one frame, so that the copy of the last frame that fades out no longer shows this window. The
        // callback holds the lock, so input is off until then.
        CallLater(0,
                  [input = InputLock::Take()] { QuestContext::View().SpecialList().ReturnToDailyQuest(); });
    });
}

} // namespace Gui::Quest
