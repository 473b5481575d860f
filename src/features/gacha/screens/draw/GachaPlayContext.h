#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "scenes/ScreenContext.h"

namespace Gui::Gacha {

// The island where the wind brings those who have been scouted. It lies between the menu and the cards, and
// goes when these stand.
//
//     GachaPlayContext::Open(result); // from the scene of the scouting
class GachaPlayContext : public ScreenContext<GachaPlayContext> {
    COMPONENT(GachaPlayContext)
public:
    static constexpr auto SceneName = LoadSceneConst::GACHA_PLAY;
    static constexpr auto Point = MoveScenePoint::None;

    static void Open(const Engine::Ptr<UIGachaResultModel>& result);
};

} // namespace Gui::Gacha
