#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Gacha {

class GachaView;

// The scene in which the player scouts new companions. It waits hidden while cards are drawn and shown.
class GachaContext : public ScreenContext<GachaContext> {
    COMPONENT(GachaContext)
public:
    static constexpr auto SceneName = LoadSceneConst::GACHA;
    static constexpr auto Point = MoveScenePoint::Gacha;

    static GachaView& View(); // its parts ask it for each other

    void StartCommand() override; // asks for what is open first

private:
    Engine::Ref<GachaView> m_view;
};

} // namespace Gui::Gacha
