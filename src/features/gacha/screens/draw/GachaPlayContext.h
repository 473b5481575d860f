#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "scenes/ScreenContext.h"

namespace Gui::Gacha {

// The stage of a draw: an island where the wind brings the scouted characters. It is shown between the menu
// and the cards, and unloaded once the cards are there.
//
//     GachaPlayContext::Open(result); // from the scouting screen
class GachaPlayContext : public ScreenContext<GachaPlayContext> {
    COMPONENT(GachaPlayContext)
public:
    static constexpr auto SceneName = LoadSceneConst::GACHA_PLAY;
    static constexpr auto Point = MoveScenePoint::None;

    static void Open(const Engine::Ptr<UIGachaResultModel>& result);
};

} // namespace Gui::Gacha
