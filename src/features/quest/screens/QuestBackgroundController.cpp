#include "features/quest/screens/QuestBackgroundController.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"
#include "features/quest/screens/QuestContext.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestBackgroundController, Core::BaseBehaviour, FIELD("image", m_backgroundImage));

void QuestBackgroundController::SetQuestBackground(int32_t questBgId) {
    constexpr int32_t Usual = 102;
    m_picture.Show(
        Engine::Format(AssetBundleNameConst::AssetName_QuestBackground, questBgId == 0 ? Usual : questBgId),
        QuestContext::AddUnloadList, [this](const auto& picture) {
            if (!picture) return; // the old one stays until then
            m_backgroundImage->SetSprite(picture);
            m_backgroundImage->SetColour({});
        });
}

} // namespace Gui::Quest
