#pragma once

#include "features/gacha/records/GachaResultModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Gacha {

// Shows the bonus on top of a draw's cards. The routine ends once the player has confirmed it.
class GachaPlayRewardView : public Core::BaseBehaviour {
    COMPONENT(GachaPlayRewardView)
public:
    using Reward = Engine::Ptr<CoreManager::Gacha::GachaRewardModel>;

    Engine::Routine Open(int32_t step, Reward reward); // step 0: not a step-up gacha

private:
    Engine::Ref<Engine::SceneObject> window;
    Engine::Ref<Engine::Label> titleText, rewardText;
    Engine::Ref<CommonCharacterIconHandler> icon;
    Engine::Ref<Engine::Button> confirmButton;
    bool _isConfirm = false;
};

} // namespace Gui::Gacha
