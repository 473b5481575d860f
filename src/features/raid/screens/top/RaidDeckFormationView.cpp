#include "features/raid/screens/top/RaidDeckFormationView.h"

#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "texts/CharacterMessages.h"
#include "ui/AlertPopupManager.h"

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
    m_deckView->MarkMembers(Marker());
}

PvpBaseDeckView::Marker RaidDeckFormationView::Marker() const {
    return [boost = raidBoostModel](const UserCharacter& character, CommonCharacterIconHandler& icon) {
        icon.SetCommonBoostIcon(boost.Contains(character) ? boost.ResourcePath : "");
    };
}

PvpCharacterDetailModel RaidDeckFormationView::CreateDetailModel(const UserCharacter& character) {
    return BaseDeckFormationView::CreateDetailModel(character, MoveScenePoint::RaidTop);
}

void RaidDeckFormationView::OnClickBattle() {
    if (m_selecedDeck->CharacterCds().empty())
        return AlertPopupManager::Show(MessageConstants::DeckMemberNoSelectedAlertMessage);
    SaveDeckId();
    RaidTopContext::RaiseEvent(RaidTopEvents::ClickBattle, m_selecedDeck);
}

void RaidDeckFormationView::OnClickDeckFormation() {
    Barrack::BarrackContext::OpenDeckFormation(MoveScenePoint::RaidTop,
                                               {.Deck = m_selecedDeck, .Mark = Marker()});
}

} // namespace Gui::RaidTop
