#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "scenes/ScreenContext.h"

namespace Gui::Gacha {

// The screen that shows the drawn cards. The scouting menu stays loaded behind it.
class GachaResultContext : public ScreenContext<GachaResultContext> {
    COMPONENT(GachaResultContext)
public:
    static constexpr auto SceneName = LoadSceneConst::GACHA_RESULT;
    static constexpr auto Point = MoveScenePoint::GachaResult;

    // `shownRarities` are the ones that the stage has shown.
    static void OpenGachaResultView(const Engine::Ptr<UIGachaResultModel>& result,
                                    const std::vector<Core::Rarity>& shownRarities, Callback then);
};

} // namespace Gui::Gacha
