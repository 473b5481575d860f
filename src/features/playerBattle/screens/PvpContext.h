#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Pvp {

class PvpView;

// The arena, where the player's deck fights other players' decks.
class PvpContext : public ScreenContext<PvpContext> {
    COMPONENT(PvpContext)
public:
    static constexpr auto SceneName = LoadSceneConst::PVP;
    static constexpr auto Point = MoveScenePoint::Pvp;
    static constexpr size_t ROUND_BATTLE_DECK_COUNT = 3;
    static constexpr size_t ROUND_BATTLE_MAX_DECK_CHARACTERS = 15; // players with fewer can't take part

    static PvpView& View(); // through which the scene's windows find each other

    void StartCommand() override;

private:
    Engine::Ref<PvpView> m_view;
};

} // namespace Gui::Pvp
