#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "framework/GameBaseView.h"

namespace Gui {
class CommonHeaderCanvasView;
}

namespace Gui::Gacha {

class GachaResultTopView;

// Turns the cards over, and then lets the player look at each, go back to the menu or home.
class GachaResultView : public Core::GameBaseView {
    COMPONENT(GachaResultView)
public:
    using Result = Engine::Ptr<CoreManager::Gacha::GachaResultModel>;

    void OpenGachaResultView(const UIGachaResultModel& result,
                             const std::vector<Core::Rarity>& shownRarities);

private:
    void Complete();
    void Close();
    static void OpenDetailView(const Result& result);

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<GachaResultTopView> gachaResultTopView;
    Engine::Ref<Engine::SceneObject> m_pointGround;
};

} // namespace Gui::Gacha
