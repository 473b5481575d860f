#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class OpacityGroup;
}

namespace Gui::Quest {

// Covers the screen while something changes below. Hiding the mask during a fade drops the callback.
class QuestMaskView : public Core::BaseBehaviour {
    COMPONENT(QuestMaskView)
public:
    void OpenMask(Callback callback = {});
    void CloseMask(Callback callback = {});
    void OnDisabled() override { m_fadeTweener.Kill(); }

private:
    Engine::Ref<Engine::OpacityGroup> m_mask;
    Engine::Tween m_fadeTweener;
};

} // namespace Gui::Quest
