#include "features/deck/widgets/BaseDeckFormationView.h"

#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/deck/DeckManager.h"
#include "features/deck/widgets/BarrackRecommendDeckView.h"
#include "features/deck/widgets/PvpBaseDeckView.h"
#include "features/quest/QuestBattleFieldTypeExtention.h"
#include "features/quest/QuestDropBoostTypeExtention.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

COMPONENT_TYPE(BaseDeckFormationView, Core::BaseBehaviour, FIELD("window", m_deckFormationWindow),
               FIELD("deck", m_deckView), FIELD("left", m_leftDeckButton), FIELD("right", m_rightDeckButton),
               OPTIONAL_FIELD("recommend", m_recommendFormationButton),
               OPTIONAL_FIELD("edit", m_deckFormationButton),
               OPTIONAL_FIELD("recommendPopup", m_recommendDeckView),
               FIELD("memberDetail", m_characterDetailView));

using Core::SeType;
using CoreManager::Quest::QuestBattleFieldTypeExtention;
using CoreManager::Quest::QuestDropBoostType;
using CoreManager::Quest::QuestDropBoostTypeExtention;

namespace {

CoreManager::Deck::DeckManager& Decks() {
    return *Core::Library<CoreManager::Deck::DeckManager>();
}

} // namespace

void BaseDeckFormationView::AddEventListener() {
    const auto turnPage = [this](int32_t step) {
        const auto count = static_cast<int32_t>(decks.size());
        ShowDeck((m_deckIndex + count + step) % count); // the first and the last deck are neighbours
    };
    Listen(m_leftDeckButton, SeType::Swipe, [turnPage] { turnPage(-1); });
    Listen(m_rightDeckButton, SeType::Swipe, [turnPage] { turnPage(1); });
    if (m_recommendFormationButton)
        Listen(m_recommendFormationButton, [this] { AskForRecommendFormation(); });
}

void BaseDeckFormationView::OpenDeckFormation(UnloadListAction addUnloadList) {
    m_addUnloadList = std::move(addUnloadList);
    decks = Decks().GetQuestDeckList();
    SetMainDeckFormation();
    Host().SetActive(true);
    OpenPopupWindow(*m_deckFormationWindow, [this] { OpenDeckFormationFinished(); });
}

void BaseDeckFormationView::SetMainDeckFormation() {
    SetDeckFormation(Decks().MainDeckId);
}
void BaseDeckFormationView::SetDeckFormation(int32_t deckId) {
    ShowDeck(deckId - 1);
}

void BaseDeckFormationView::ShowDeck(int32_t index) {
    m_deckIndex = index;
    m_selecedDeck = decks.at(static_cast<size_t>(index));
    SetDeckParams();
}

void BaseDeckFormationView::SetDeckParams() {
    m_deckView->SetDeckParams(*m_selecedDeck, m_selecedDeck->Name(), m_addUnloadList);
    m_deckView->SetOpenDetailCallback([this](const UserCharacter& touched) { OpenCharacterDetail(touched); });
    m_deckView->MarkMembers([this, boosts = GetQuestDropBoostList()](const UserCharacter& character,
                                                                     CommonCharacterIconHandler& icon) {
        const bool suitsBattleField =
            m_userQuest && QuestBattleFieldTypeExtention::IsDisplayAble(
                               *m_userQuest, character->MainMaster->BattleFieldType);
        icon.SetMaskBattleFieldEffect(suitsBattleField);
        const QuestDropBoostType boost = QuestDropBoostTypeExtention::GetType(boosts, character->MasterId);
        icon.SetMaskQuestDropBoost(boost != QuestDropBoostType::NONE, static_cast<int32_t>(boost));
    });
}

PvpCharacterDetailModel BaseDeckFormationView::CreateDetailModel(const UserCharacter& character) {
    return PvpCharacterDetailModel::OfPlayer(character);
}

PvpCharacterDetailModel BaseDeckFormationView::CreateDetailModel(const UserCharacter& character,
                                                                 MoveScenePoint screen, bool isStepByStep) {
    PvpCharacterDetailModel model = PvpCharacterDetailModel::OfPlayer(character);
    model.GotoEquipmentAction = [this, screen, isStepByStep](const UserCharacter& shown) {
        const auto reopen = IfAlive(
            [this](const UserCharacter& last) { OpenCharacterDetail(last, PvpCharacterDetailPanel::Equip); });
        Barrack::BarrackContext::OpenEquipmentOf(screen, shown, reopen, isStepByStep);
    };
    return model;
}

void BaseDeckFormationView::OpenCharacterDetail(const UserCharacter& character,
                                                PvpCharacterDetailPanel panelType) {
    if (character && CoreManager::User::Player().IsFinishedTutorial())
        m_characterDetailView->Open(CreateDetailModel(character), m_addUnloadList, panelType);
}

void BaseDeckFormationView::SaveDeckId() const {
    Decks().SaveDeckId(m_deckIndex + 1);
}

void BaseDeckFormationView::OnDisabled() {
    if (!m_selecedDeck) return;
    // When the program ends, the deck manager may be gone before this view.
    if (Core::LibraryManager::Instance().IsRegist<CoreManager::Deck::DeckManager>()) SaveDeckId();
}

void BaseDeckFormationView::CloseDeckFormation() {
    SaveDeckId();
    ClosePopupWindow(*m_deckFormationWindow, [this] { CloseDeckFormationFinished(); });
}

void BaseDeckFormationView::CloseDeckFormationFinished() {
    Host().SetActive(false);
    m_selecedDeck = nullptr;
    decks.clear();
}

void BaseDeckFormationView::AskForRecommendFormation() {
    m_recommendDeckView->OpenStageRecommendDeck(
        [this](Core::AttributeType attribute, Core::CharacterStatus status) {
            ApplyRecommendFormation(attribute, status);
        });
}

void BaseDeckFormationView::ApplyRecommendFormation(Core::AttributeType attribute,
                                                    Core::CharacterStatus status) {
    const auto members = Core::Library<CoreManager::Character::CharacterManager>()->GetReccomendDeck(
        CoreManager::User::Player().UserCharacters, attribute, status, /*isQuestDeck=*/true);
    if (members.empty()) {
        const auto askAgain = IfAlive([this] {
            Core::Sound::SoundManager::Instance()->PlaySe(SeType::Click);
            AskForRecommendFormation();
        });
        return AlertPopupManager::Show(MessageConstants::DeckMemberNoSelectedAlertMessage,
                                       {.Then = askAgain});
    }
    std::vector<std::string> codes;
    for (const auto& character : members) codes.push_back(character->ObjectCd);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Decks().Update(Core::DeckType::QUEST, m_selecedDeck->DeckId, codes, [self = Engine::Ref(this)] {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (self) self->Refresh();
    });
}

void BaseDeckFormationView::Refresh() {
    if (decks.empty()) return; // the popup is closed
    decks = Decks().GetQuestDeckList();
    ShowDeck(m_deckIndex);
}

} // namespace Gui
