#include "features/quest/screens/QuestBackgroundController.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"
#include "features/quest/screens/QuestContext.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestBackgroundController, Core::BaseBehaviour, FIELD("image", m_backgroundImage));

void QuestBackgroundController::SetQuestBackground(int32_t questBgId) {
    constexpr int32_t Usual = 102;
    m_awaited = questBgId == 0 ? Usual : questBgId;
    const std::string name = Engine::Format(AssetBundleNameConst::AssetName_QuestBackground, m_awaited);
    QuestContext::AddUnloadList(name);
    AssetBundleUtils::LoadAsset<Engine::Picture>(
        name, [self = Engine::Ref(this), asked = m_awaited](const auto& picture) {
            if (!self || self->m_awaited != asked) return;
            self->m_backgroundImage->SetSprite(picture);
            self->m_backgroundImage->SetColour({});
        });
}

} // namespace Gui::Quest
