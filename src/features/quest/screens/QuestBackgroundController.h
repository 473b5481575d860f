#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Image;
class ObjectTemplate;
class Picture;
} // namespace Engine

namespace Gui::Quest {

// The sea chart behind all windows of the quest scene. Clouds move over it, unless "Quest/Life/NUMBER" has
// another animation for this chart.
class QuestBackgroundController : public Core::BaseBehaviour {
    COMPONENT(QuestBackgroundController)
public:
    void SetQuestBackground(int32_t questBgId); // 0 for the default

private:
    void ShowAnimation(int32_t questBgId);

    Engine::Ref<Engine::Image> m_backgroundImage;
    Engine::Ref<Engine::SceneObject> m_animationParent;
    Engine::Ptr<Engine::ObjectTemplate> m_animation;
    AssetSlot<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Quest
