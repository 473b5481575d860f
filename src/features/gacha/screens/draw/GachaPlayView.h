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

// Runs a draw, from the swipe that starts the animation until the cards open. Some results look less rare
// than they are at first.
class GachaPlayView : public Core::GameBaseView {
    COMPONENT(GachaPlayView)
public:
    using Rarities = std::vector<Core::Rarity>;

    void SetGachaResultData(const Engine::Ptr<UIGachaResultModel>& result);

    // The rarities shown by the stage and the card backs: 40% of the six-star results pass for four stars.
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
