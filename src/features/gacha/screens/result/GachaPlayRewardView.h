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

// What has come with a draw besides its cards. A routine awaits it, which goes on when the player has seen
// it.
class GachaPlayRewardView : public Core::BaseBehaviour {
    COMPONENT(GachaPlayRewardView)
public:
    using Reward = Engine::Ptr<CoreManager::Gacha::GachaRewardModel>;

    Engine::Routine Open(int32_t step, Reward reward); // of a gacha without steps: 0

private:
    Engine::Ref<Engine::SceneObject> window;
    Engine::Ref<Engine::Label> titleText, rewardText;
    Engine::Ref<CommonCharacterIconHandler> icon;
    Engine::Ref<Engine::Button> confirmButton;
    bool _isConfirm = false;
};

} // namespace Gui::Gacha
