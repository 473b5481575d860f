#include "features/barrack/screens/BarrackView.h"

#include "features/barrack/screens/BarrackContext.h"
#include "features/deck/screens/BarrackDeckFormationView.h"
#include "features/deck/screens/BarrackDeckSettingView.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackView, Core::GameBaseView, FIELD("decks", m_deckFormationView),
               FIELD("deck", m_deckSettingView), FIELD("rounds", multiDeckSettingView),
               FIELD("bossDecks", bossEventMultiDeckSettingView));

// There is no menu yet: the barrack begins with its decks.
void BarrackView::OpenBarrackTop() {
    m_deckFormationView->Open([] { BarrackContext::Return(); });
}

void BarrackView::OpenDeckFormation(const DeckSettingOrder& order) {
    m_deckSettingView->Open(order);
}
void BarrackView::OpenBossEventDeckFormation(const DeckSettingOrder& order) {
    bossEventMultiDeckSettingView->Open(order);
}
void BarrackView::OpenMultiDeckFormation(const DeckSettingOrder& order) {
    multiDeckSettingView->Open(order);
}

} // namespace Gui::Barrack
