#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "scenes/ScreenContext.h"

namespace Gui::Gacha {

// The cards of a draw. The menu of scouting waits behind them.
class GachaResultContext : public ScreenContext<GachaResultContext> {
    COMPONENT(GachaResultContext)
public:
    static constexpr auto SceneName = LoadSceneConst::GACHA_RESULT;
    static constexpr auto Point = MoveScenePoint::GachaResult;

    // The rarities are those that the stage has shown.
    static void OpenGachaResultView(const Engine::Ptr<UIGachaResultModel>& result,
                                    const std::vector<Core::Rarity>& shownRarities, Callback then);
};

} // namespace Gui::Gacha
