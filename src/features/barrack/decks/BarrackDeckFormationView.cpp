#include "features/barrack/decks/BarrackDeckFormationView.h"

#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "texts/CharacterMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackDeckFormationView, BaseDeckFormationView, FIELD("help", m_helpButton));

using TipsType = TipsUtils::TipsType;

void BarrackDeckFormationView::OnStart() {
    TipsUtils::ShowFirstTips(Core::EasySaveKeyConst::ES_First_CharaDeck);
}

void BarrackDeckFormationView::AddEventListener() {
    BaseDeckFormationView::AddEventListener();
    Listen(m_deckFormationButton, [this] { OnClickFormation(); });
    Listen(m_helpButton, [] { TipsUtils::OpenHelpTips(TipsType::BARRACK_CHARACTER_DECK_FORMATION_HELP); });
}

void BarrackDeckFormationView::Open(Callback closed) {
    m_closed = std::move(closed);
    OpenDeckFormation(BarrackContext::AddUnloadList);
}

void BarrackDeckFormationView::OpenDeckFormationFinished() {
    BarrackContext::SetHeaderInfo(MessageConstants::CharacterHeader_DeckSelect,
                                  [this] { CloseDeckFormation(); });
    TipsUtils::ShowHelpButton(m_helpButton, TipsType::BARRACK_CHARACTER_DECK_FORMATION_HELP);
}

PvpCharacterDetailModel BarrackDeckFormationView::CreateDetailModel(const UserCharacter& character) {
    PvpCharacterDetailModel model = BaseDeckFormationView::CreateDetailModel(character);
    model.GotoEquipmentAction = [this](const UserCharacter& shown) {
        Host().SetActive(false);
        BarrackContext::View().OpenEquipmentOf(shown, [this](const UserCharacter& last) {
            Open(std::move(m_closed)); // with the same callback as before
            OpenCharacterDetail(last, PvpCharacterDetailPanel::Equip);
        });
    };
    return model;
}

void BarrackDeckFormationView::OnClickFormation() {
    Host().SetActive(false);
    const auto openAgain = [this] { Open(std::move(m_closed)); }; // with the same callback as before
    BarrackContext::View().OpenDeckFormation({.Deck = m_selecedDeck, .Returned = openAgain});
}

void BarrackDeckFormationView::CloseDeckFormationFinished() {
    BaseDeckFormationView::CloseDeckFormationFinished();
    if (const Callback closed = std::exchange(m_closed, {})) closed();
}

} // namespace Gui::Barrack
