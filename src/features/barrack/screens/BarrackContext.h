#pragma once

#include "features/deck/widgets/DeckSettingOrder.h"
#include "scenes/ScreenContext.h"

namespace Gui::Barrack {

class BarrackView;

// The scene in which the player looks after characters, what they wear and in which decks they fight. Who
// opens it for one page says so once it stands:
//
//     BarrackContext::OpenPage(MoveScenePoint::Quest, [character] {
//         BarrackContext::View().OpenCharacterEquipment(MoveScenePoint::Quest, character);
//     });
//     BarrackContext::OpenDeckFormation({.From = MoveScenePoint::Quest, .Deck = deck, .Quest = quest,
//                                        .Returned = [] { ... the quest is back, the deck saved ... }});
class BarrackContext : public ScreenContext<BarrackContext> {
    COMPONENT(BarrackContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BARRACK;
    static constexpr auto Point = MoveScenePoint::BarrackTop;

    static BarrackView& View(); // every page of the scene asks it for the others

    static void OpenPage(const ScreenName& from, Callback page); // past the first one
    // The members of one deck, of the three rounds of a player battle and of the two decks of a boss event.
    static void OpenDeckFormation(const DeckSettingOrder& order);

    void StartCommand() override;

private:
    Engine::Ref<BarrackView> m_view;
};

} // namespace Gui::Barrack
