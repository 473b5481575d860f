#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Gacha {

class GachaView;

// The scouting screen. It stays loaded but hidden while cards are drawn and shown.
class GachaContext : public ScreenContext<GachaContext> {
    COMPONENT(GachaContext)
public:
    static constexpr auto SceneName = LoadSceneConst::GACHA;
    static constexpr auto Point = MoveScenePoint::Gacha;

    static GachaView& View(); // gives the screen's parts access to each other

    void StartCommand() override; // loads the list of open gachas first

private:
    Engine::Ref<GachaView> m_view;
};

} // namespace Gui::Gacha
