#include "features/expedition/screens/deck/ExpeditionContentsView.h"

#include "engine/draw/Label.h"
#include "features/expedition/records/ExpeditionMasterModel.h"
#include "features/expedition/screens/ExpeditionContext.h"
#include "features/expedition/screens/ExpeditionView.h"
#include "features/quest/widgets/StageRewardItemHandler.h"
#include "framework/StringReplaceUtils.h"
#include "ui/HyphenationJpnUtils.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionContentsView, Core::BaseBehaviour, FIELD("title", m_title),
               FIELD("description", m_description), FIELD("rewards", m_rewardItemHandlers));

void ExpeditionContentsView::SetData(const CoreManager::Expedition::ExpeditionMainMasterModel& expedition) {
    m_title->SetText(expedition.Title);
    m_description->SetText(HyphenationJpnUtils::GetText(
        Core::StringReplaceUtils::ReplaceCRLFtoLF(expedition.Description), *m_description));
    Quest::StageRewardItemHandler::SetupRewardItemHandlers(
        m_rewardItemHandlers, expedition.ItemKind, expedition.ItemId,
        {ExpeditionContext::AddUnloadList,
         [](int32_t characterId) { ExpeditionContext::View().OpenCharacterDetail(characterId); }});
}

} // namespace Gui::Expedition
