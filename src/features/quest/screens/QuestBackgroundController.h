#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Image;
class Picture;
} // namespace Engine

namespace Gui::Quest {

// The sea chart behind all windows of the quest scene.
class QuestBackgroundController : public Core::BaseBehaviour {
    COMPONENT(QuestBackgroundController)
public:
    void SetQuestBackground(int32_t questBgId); // 0 for the usual one

private:
    Engine::Ref<Engine::Image> m_backgroundImage;
    AssetPlace<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Quest
