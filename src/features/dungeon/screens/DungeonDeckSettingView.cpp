#include "features/dungeon/screens/DungeonDeckSettingView.h"

#include "battle/session/BattleLauncher.h"
#include "engine/widgets/Button.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"
#include "features/deck/widgets/DeckPicker.h"
#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/screens/DungeonContext.h"
#include "features/dungeon/screens/DungeonView.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "texts/DungeonMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonDeckSettingView, SlidingPage, FIELD("picker", m_picker),
               FIELD("info", m_characterInfoView), FIELD("sortie", m_sortieButton));

using CoreManager::BattleContents::DungeonManager;
using CoreManager::Deck::DeckFormation;
using UserCharacter = DeckPickerActions::UserCharacter;

namespace {

DeckPickerActions::Mask UnavailableMaskOf(const UserCharacter& character) {
    if (CoreManager::User::Player().IsExpedingMember(character->ObjectCd))
        return &CommonCharacterIconHandler::SetMaskExpedition;
    return Core::Library<DungeonManager>()->GetHpGauge(*character) > 0
               ? nullptr
               : &CommonCharacterIconHandler::SetMaskDefeatMember;
}

void ShowHealth(const UserCharacter& character, CommonCharacterIconHandler& icon, bool /*isInDeck*/) {
    icon.SetHpGauge(Core::Library<DungeonManager>()->GetHpGauge(*character), /*isShown=*/true);
}

} // namespace

void DungeonDeckSettingView::OnCreated() {
    const auto showDetails = [this](const UserCharacter& character) {
        if (character)
            m_characterInfoView->SetCharacterInfo(character, DungeonContext::AddUnloadList);
        else
            m_characterInfoView->SetNoInformation();
    };
    m_picker->Initialize({.AddUnloadList = DungeonContext::AddUnloadList,
                          .Selected = showDetails,
                          .Changed = [this] { CheckSortieButton(); },
                          .UnavailableMask = UnavailableMaskOf,
                          .Mark = ShowHealth},
                         m_characterInfoView->Host().Parent());
    Listen(m_sortieButton, [this] { OnClickSortieButton(); });
}

void DungeonDeckSettingView::OpenCharacterListView(const Square& square) {
    m_square = square;
    Host().SetActive(true);
    // Start with the party that was chosen or fought last, as far as it can fight again.
    DeckFormation formation;
    const auto& lastChosen = m_picker->Formation().Members(0);
    for (const auto& member : Core::Library<DungeonManager>()->GetLastStartDeckCharacters(lastChosen))
        if (!UnavailableMaskOf(member)) formation.Add(member);
    m_picker->Open(formation);
    CheckSortieButton();
    ReturnToDeckSettingView();
}

void DungeonDeckSettingView::ReturnToDeckSettingView() {
    DungeonContext::View().SetHeaderInfo(MessageConstants::DungeonHeader_SortieDeck,
                                         [this] { CloseCharacterListView(); });
    SlideIn();
}

void DungeonDeckSettingView::SettingDeckPopup(Callback confirmed) {
    AlertPopupManager::Show(MessageConstants::DeckSettingMessage,
                            {.Button = MessageConstants::Button_Confirm, .Then = std::move(confirmed)});
}

void DungeonDeckSettingView::UpdateDeckAndJump(const Callback& jump) const {
    if (!IsDeckMemberSelected())
        return AlertPopupManager::Show(MessageConstants::DeckMemberNoSelectedAlertMessage);
    jump();
}

bool DungeonDeckSettingView::IsDeckMemberSelected() const {
    return !m_picker->Formation().Members(0).empty();
}

void DungeonDeckSettingView::CheckSortieButton() {
    m_sortieButton->SetInteractable(IsDeckMemberSelected());
}

void DungeonDeckSettingView::OnClickSortieButton() {
    // The player may dismiss characters to make room, so select the party again afterwards.
    const auto selectAgain = IfAlive([this] { OpenCharacterListView(m_square); });
    const bool isWarned = Battle::BattleLauncher::WarnIfBoxesFull(MoveScenePoint::Dungeon, selectAgain);
    if (isWarned) return;
    DungeonContext::View().CallStartBattle(m_square, m_picker->Formation().Members(0));
}

void DungeonDeckSettingView::CloseCharacterListView() {
    SlideOut([] { DungeonContext::View().CallResumeSelectSquare(); });
}

} // namespace Gui::Dungeon
