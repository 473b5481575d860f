#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "framework/GameBaseView.h"

namespace Engine {
class Button;
}
namespace Gui {
class SwipeGesture;
}

namespace Gui::Gacha {

class GachaPlayMotionView;

// From the swipe that wakes the wind to the cards. What comes may look like less than it is.
class GachaPlayView : public Core::GameBaseView {
    COMPONENT(GachaPlayView)
public:
    using Rarities = std::vector<Core::Rarity>;

    void SetGachaResultData(const Engine::Ptr<UIGachaResultModel>& result);

    // What the stage and the backs of the cards show: two of five of the rarest hide among the four stars.
    static Rarities ComputeFakeRarities(const UIGachaResultModel::Cards& results);

private:
    void Execute();
    void LoadCards(const Callback& loaded) const;
    void Complete();
    void OpenResult();

    Engine::Ref<GachaPlayMotionView> gachaPlayMotionView;
    Engine::Ref<Engine::Button> m_startButton, m_skipButton;
    Engine::Ref<SwipeGesture> m_gesture;
    Engine::Ptr<UIGachaResultModel> m_gachaResult;
    Rarities m_fakeGachaResultRarities;
    bool m_isExecuting = false;
};

} // namespace Gui::Gacha
