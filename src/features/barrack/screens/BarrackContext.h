#pragma once

#include "features/deck/screens/DeckSettingOrder.h"
#include "scenes/ScreenContext.h"

namespace Gui::Barrack {

class BarrackView;

// The barrack, where the player looks after characters and decks. Other screens open one of its pages at
// once, past the menu:
//
//     BarrackContext::OpenDeckFormation({.From = MoveScenePoint::Quest, .Deck = deck, .Quest = quest,
//                                        .Returned = [] { ... the quest is back, the deck saved ... }});
class BarrackContext : public ScreenContext<BarrackContext> {
    COMPONENT(BarrackContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BARRACK;
    static constexpr auto Point = MoveScenePoint::BarrackTop;

    static BarrackView& View(); // every page of the barrack asks it for the others

    // The members of one deck, of the two of a boss event and of the three rounds of a player battle.
    static void OpenDeckFormation(const DeckSettingOrder& order);
    static void OpenBossEventDeckFormation(const DeckSettingOrder& order);
    static void OpenMultiDeckFormation(const DeckSettingOrder& order);

    void StartCommand() override;

private:
    using Page = void (BarrackView::*)(const DeckSettingOrder& order);
    static void OpenPage(Page page, DeckSettingOrder order);

    Engine::Ref<BarrackView> m_view;
};

} // namespace Gui::Barrack
