#include "features/quest/screens/confirm/StageDeckFormation.h"

#include "battle/session/BattleLauncher.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/quest/QuestBattleFieldTypeExtention.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/confirm/StageConfirm.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "features/quest/screens/special/SkipResults.h"
#include "features/quest/screens/special/UseCleanOutTicket.h"
#include "texts/CharacterMessages.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Quest {

COMPONENT_TYPE(StageDeckFormation, BaseDeckFormationView, FIELD("attribute", m_recommendAttribute),
               FIELD("battle", m_gotoBattleButton), FIELD("skip", m_cleanOutBattleButton),
               FIELD("skipPopup", m_cleanOut), FIELD("field", m_textFieldEffectParent),
               FIELD("fieldText", m_textFieldEffect));

void StageDeckFormation::AddEventListener() {
    BaseDeckFormationView::AddEventListener();
    Listen(m_deckFormationButton, [this] { OnClickGotoDeckFormation(); });
    Listen(m_gotoBattleButton, [this] { OnClickGotoBattle(); });
    Listen(m_cleanOutBattleButton,
           [this] { m_cleanOut->OpenUseSkipPopup(m_userQuest, [this](int32_t count) { CleanOut(count); }); });
}

void StageDeckFormation::OpenDeckFormation(const Engine::Ptr<UserQuestModel>& quest,
                                           Core::QuestCategory questCategory) {
    m_userQuest = quest;
    m_fromQuestCategory = questCategory;
    m_cleanOut->Host().SetActive(false); // may still be open if the player left by the header
    const bool canUseTickets =
        quest->Mst_QuestData->IsSkip() && quest->IsPerfectClear() && quest->CanSkipMoreOfToday();
    m_cleanOutBattleButton->SetInteractable(canUseTickets);
    OpenDeckFormation(QuestContext::AddUnloadList);
}

void StageDeckFormation::CleanOut(int32_t count) {
    if (m_selecedDeck->CharacterCds().empty())
        return AlertPopupManager::Show(MessageConstants::DeckMemberNoSelectedAlertMessage);
    // Runs once this window has closed.
    m_closed = [quest = m_userQuest, deckId = m_selecedDeck->DeckId, count] {
        QuestContext::View().SkipResult().CleanOutBattle(quest, deckId, count);
    };
    CloseDeckFormation();
}

void StageDeckFormation::OpenDeckFormationFinished() {
    QuestContext::View().SetHeaderInfo(m_userQuest->Mst_QuestAreaData->AreaName,
                                       [this] { CloseDeckFormation(); });
}

void StageDeckFormation::SetDeckParams() {
    BaseDeckFormationView::SetDeckParams();
    const CoreManager::Quest::QuestDataModel& quest = *m_userQuest->Mst_QuestData;
    m_recommendAttribute->SetSprite(Engine::Resources::Load<Engine::Picture>(Engine::Format(
        ImageResourcesPathConstants::CharacterAttributeIcon_N_Path, quest.AdvantageAttribute)));
    const bool hasField = m_userQuest->Mst_QuestAreaData->EventType == Core::QuestEventType::BOSS_EVENT;
    m_textFieldEffectParent->SetActive(hasField);
    if (hasField)
        m_textFieldEffect->SetText(
            CoreManager::Quest::QuestBattleFieldTypeExtention::ToString(quest.AdvantageBattleFieldType));
}

PvpCharacterDetailModel StageDeckFormation::CreateDetailModel(const UserCharacter& character) {
    return BaseDeckFormationView::CreateDetailModel(character, MoveScenePoint::Quest, /*isStepByStep=*/true);
}

void StageDeckFormation::OnClickGotoDeckFormation() {
    Barrack::BarrackContext::OpenDeckFormation(MoveScenePoint::Quest,
                                               {.Deck = m_selecedDeck, .Quest = m_userQuest});
}

void StageDeckFormation::OnClickGotoBattle() {
    if (!m_userQuest->CanPlayMoreOfToday())
        return AlertPopupManager::Show(Engine::Format(MessageConstants::CanNotPlayMoreAtToday,
                                                      m_userQuest->Mst_QuestData->MaxPlayInDay));
    if (Battle::BattleLauncher::WarnIfBoxesFull(MoveScenePoint::Quest)) return;
    if (m_selecedDeck->CharacterCds().empty())
        return AlertPopupManager::Show(MessageConstants::DeckMemberNoSelectedAlertMessage);
    SaveDeckId();
    QuestContext::View().SetCurrentNormalQuest(m_userQuest);
    QuestContext::View().CallStartBattle(m_selecedDeck);
}

void StageDeckFormation::CloseDeckFormationFinished() {
    BaseDeckFormationView::CloseDeckFormationFinished();
    if (m_fromQuestCategory == Core::QuestCategory::Normal)
        QuestContext::View().Confirm().OpenQuestConfirm(m_userQuest);
    else
        QuestContext::View().SpecialList().ReturnToDailyQuest();
    // Wait one frame, so that the loading window's copy of the last frame no longer shows this window.
    if (const Callback closed = std::exchange(m_closed, {})) CallLater(0, closed);
}

} // namespace Gui::Quest
