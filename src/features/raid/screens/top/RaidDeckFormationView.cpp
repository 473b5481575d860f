#include "features/raid/screens/top/RaidDeckFormationView.h"

#include "engine/widgets/Button.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/deck/widgets/DeckSettingOrder.h"
#include "features/deck/widgets/PvpBaseDeckView.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "ui/AlertPopupManager.h"
#include "ui/EventSystemUtils.h"
#include "ui/messages/CharacterMessages.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidDeckFormationView, BaseDeckFormationView, FIELD("battle", battleButton));

void RaidDeckFormationView::AddEventListener() {
    BaseDeckFormationView::AddEventListener();
    Listen(battleButton, [this] { OnClickBattle(); });
    Listen(m_deckFormationButton, [this] { OnClickDeckFormation(); });
}

void RaidDeckFormationView::Open(const CharacterBoostViewModel& boost) {
    raidBoostModel = boost;
    OpenDeckFormation(RaidTopContext::AddUnloadList);
}

void RaidDeckFormationView::SetDeckParams() {
    BaseDeckFormationView::SetDeckParams();
    m_deckView->MarkMembers([this](const UserCharacter& character, CommonCharacterIconHandler& icon) {
        icon.SetCommonBoostIcon(raidBoostModel.Contains(character) ? raidBoostModel.ResourcePath : "");
    });
}

PvpCharacterDetailModel RaidDeckFormationView::CreateDetailModel(const UserCharacter& character) {
    PvpCharacterDetailModel model = BaseDeckFormationView::CreateDetailModel(character);
    model.GotoEquipmentAction = [](const UserCharacter& wearer) {
        RaidTopContext::RaiseEvent(RaidTopEvents::GotoEquipment, wearer);
    };
    return model;
}

void RaidDeckFormationView::CloseDeckFormationFinished() {
    BaseDeckFormationView::CloseDeckFormationFinished();
    EventSystemUtils::Instance()->SetEventSystem(true);
}

void RaidDeckFormationView::OnClickBattle() {
    if (m_selecedDeck->CharacterCds().empty())
        return AlertPopupManager::Tell(MessageConstants::DeckMemberNoSelectedAlertMessage);
    SaveDeckId();
    RaidTopContext::RaiseEvent(RaidTopEvents::ClickBattle, m_selecedDeck);
}

void RaidDeckFormationView::OnClickDeckFormation() {
    RaidTopContext::RaiseEvent(RaidTopEvents::GotoDeckFormation,
                               DeckSettingOrder{.From = MoveScenePoint::RaidTop,
                                                .Deck = m_selecedDeck,
                                                .Boost = raidBoostModel,
                                                .Returned = WhileHere([this] { Open(raidBoostModel); })});
}

} // namespace Gui::RaidTop
