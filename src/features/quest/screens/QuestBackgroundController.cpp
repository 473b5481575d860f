#include "features/quest/screens/QuestBackgroundController.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/quest/screens/QuestContext.h"
#include "ui/effects/Afterglow.h"
#include "ui/effects/Darkness.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestBackgroundController, Core::BaseBehaviour, FIELD("image", m_backgroundImage),
               FIELD("life", m_animationParent));

void QuestBackgroundController::SetQuestBackground(int32_t questBgId) {
    constexpr int32_t DefaultChart = 102;
    m_picture.Show(Engine::Format(AssetBundleNameConst::AssetName_QuestBackground,
                                  questBgId == 0 ? DefaultChart : questBgId),
                   QuestContext::AddUnloadList, [this, questBgId](const auto& picture) {
                       if (!picture) return; // not loaded yet: keep the old one
                       // The copy of the last frame would also cover an open window.
                       if (!Darkness::Instance()->HasWindow()) Afterglow::FadeOutLastFrame();
                       m_backgroundImage->SetSprite(picture);
                       ShowAnimation(questBgId);
                   });
}

void QuestBackgroundController::ShowAnimation(int32_t questBgId) {
    using Engine::ObjectTemplate;
    auto animation = Engine::Resources::Load<ObjectTemplate>(Engine::Format("Quest/Life/{0}", questBgId));
    if (!animation) animation = Engine::Resources::Load<ObjectTemplate>("Quest/Life/sky");
    if (animation == m_animation) return; // the clouds drift on when the chart changes
    m_animationParent->DestroyChildren();
    animation->Make(m_animationParent);
    m_animation = animation;
}

} // namespace Gui::Quest
