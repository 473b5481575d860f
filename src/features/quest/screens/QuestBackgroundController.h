#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
}

namespace Gui::Quest {

// The sea chart behind all windows of the quest scene.
class QuestBackgroundController : public Core::BaseBehaviour {
    COMPONENT(QuestBackgroundController)
public:
    void SetQuestBackground(int32_t questBgId); // 0 for the usual one

private:
    Engine::Ref<Engine::Image> m_backgroundImage;
    int32_t m_awaited = 0; // what was asked for last
};

} // namespace Gui::Quest
