#include "features/deck/widgets/MultiDeckFormationViewBase.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/deck/widgets/DeckStack.h"
#include "features/deck/widgets/PvpBaseDeckView.h"
#include "framework/sound/SeType.h"
#include "scenes/Screens.h"
#include "texts/CommonMessages.h"
#include "texts/PvpMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(MultiDeckFormationViewBase, Core::BaseBehaviour, FIELD("stack", m_stack),
               FIELD("decks", m_deckViews), FIELD("switch", m_switchButton),
               FIELD("select", m_selectDeckButton), FIELD("edit", m_gotoFormationButton),
               FIELD("update", m_updateDeckButton), FIELD("battle", m_gotoBattleButton),
               FIELD("selectPopup", m_deckSelectView), FIELD("memberDetail", m_characterDetailView),
               FIELD("notReady", m_notReadyText));

void MultiDeckFormationViewBase::OnCreated() {
    for (const auto& deck : m_deckViews)
        deck->SetOpenDetailCallback([this](const auto& character) { OpenCharacterDetail(character); });
    Listen(m_switchButton, Core::SeType::None, [this] { OnClickSwitch(); });
    const auto selectDeck = [this] {
        const auto apply = [this](const auto& characters, Callback applied) {
            ApplySelectedDeck(characters, std::move(applied));
        };
        const auto mark = [this](const auto& character, auto& icon) { MarkMember(character, icon); };
        m_deckSelectView->Open(DeckSelectWords(), Screens::UnloadListOf(*this), apply, mark);
    };
    Listen(m_selectDeckButton, Core::SeType::None, selectDeck); // the window plays its own sound
    Listen(m_gotoFormationButton, [this] { OnClickGotoFormation(); });
    Listen(m_updateDeckButton, Core::SeType::None,
           [this] { CallUpdateDeck(m_decks.CharacterCds(), /*saved=*/{}); });
    Listen(m_gotoBattleButton, [this] { OnClickBattleButton(); });
}

PvpCharacterDetailModel
MultiDeckFormationViewBase::CreateDetailModel(const DeckFormation::UserCharacter& character) {
    return PvpCharacterDetailModel::OfPlayer(character);
}

void MultiDeckFormationViewBase::OpenCharacterDetail(const DeckFormation::UserCharacter& character,
                                                     PvpCharacterDetailPanel panelType) {
    m_characterDetailView->Open(CreateDetailModel(character), Screens::UnloadListOf(*this), panelType);
}

void MultiDeckFormationViewBase::OpenWindow() {
    SetHeaderInfo();
    m_stack->BringToFront(m_decks.Front(), /*seconds=*/0);
    OpenPopupWindow(Host());
}

void MultiDeckFormationViewBase::SetDeckCharacters(DeckFormation decks) {
    decks.BringToFront(m_decks.Front()); // the player is still looking at this one
    m_decks = std::move(decks);
    Draw();
}

void MultiDeckFormationViewBase::Draw() {
    for (size_t deck = 0; deck < m_deckViews.size(); ++deck) SetDeck(deck);
    UpdateBattleButton();
}

void MultiDeckFormationViewBase::UpdateBattleButton() {
    const std::string notReadyText = GetNotReadyText();
    const bool isReady = notReadyText.empty();
    m_gotoBattleButton->SetInteractable(isReady && IsOpen());
    m_notReadyText->Host().Parent()->SetActive(!isReady);
    m_notReadyText->SetText(notReadyText);
    m_updateDeckButton->SetInteractable(IsOutdatedOnServer());
}

void MultiDeckFormationViewBase::SetDeck(size_t deck) {
    const auto& members = m_decks.Members(deck);
    if (members.empty()) return DeckView(deck).SetAllEmptyDeckParams(GetDeckName(deck));
    DeckView(deck).SetDeckParams(CoreManager::Deck::DeckModel(/*deckId=*/0, members), GetDeckName(deck),
                                 Screens::UnloadListOf(*this));
    DeckView(deck).MarkMembers([this](const auto& character, auto& icon) { MarkMember(character, icon); });
}

std::string MultiDeckFormationViewBase::GetNotReadyText() const {
    return m_decks.IsEachFull() ? "" : MessageConstants::PvpRoundBattleNotEnoughDeckMember;
}

void MultiDeckFormationViewBase::OnClickSwitch() {
    m_decks.BringNextToFront();
    m_stack->BringToFront(m_decks.Front());
}

void MultiDeckFormationViewBase::ApplySelectedDeck(
    const std::vector<DeckFormation::UserCharacter>& characters, Callback applied) {
    const bool isInTwoDecks = std::ranges::any_of(
        characters, [this](const auto& character) { return m_decks.HasElsewhere(character); });
    if (isInTwoDecks)
        return AlertPopupManager::Show(MessageConstants::PvpDeckSelectFailed,
                                       {.Button = MessageConstants::Button_Close, .LooksLikeYes = true});
    DeckFormation decks = m_decks;
    decks.Replace(characters);
    // Incomplete decks are shown here, but not saved yet.
    if (decks.IsEachFull()) return CallUpdateDeck(decks.CharacterCds(), std::move(applied));
    SetDeckCharacters(std::move(decks));
    applied();
}

} // namespace Gui
