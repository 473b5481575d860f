#include "features/quest/screens/special/DailyQuestInfoView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/StaminaCostView.h"
#include "features/quest/screens/event/QuestDropBonusInfoPopUpView.h"
#include "features/quest/screens/special/DailyQuestSortieHandler.h"
#include "features/quest/widgets/StageRewardItemHandler.h"
#include "framework/StringReplaceUtils.h"
#include "ui/HyphenationJpnUtils.h"

namespace Gui::Quest {

COMPONENT_TYPE(DailyQuestInfoView, Core::BaseBehaviour, FIELD("panel", m_panel), FIELD("name", m_questName),
               FIELD("description", m_questDescription), FIELD("cost", m_cost),
               FIELD("rewards", m_rewardItemHandlers), FIELD("tickets", m_SortieHandler),
               FIELD("boost", m_questBoostButton), FIELD("boostIcon", m_questBoostImage));

void DailyQuestInfoView::OnCreated() {
    Listen(m_questBoostButton, [this] { QuestContext::View().DropBonus().Open(*m_quest); });
}

void DailyQuestInfoView::Hide() {
    m_quest = nullptr;
    m_slide.Kill();
    m_panel->SetActive(false);
    m_panel->SetLocalPosition({RightSlidePanelOutPositionX, m_panel->LocalPosition().Y, 0});
}

void DailyQuestInfoView::Preview(const Quest& quest) {
    m_quest = quest;
    m_panel->SetActive(true);
    m_slide.Kill();
    constexpr float SlideDuration = 0.2f;
    m_slide = SlidePanel(*m_panel, RightSlidePanelOutPositionX, SlideDuration).OnComplete(this, [this] {
        Fill();
        m_slide = SlidePanel(*m_panel, 0, SlideDuration);
    });
}

void DailyQuestInfoView::Fill() {
    const CoreManager::Quest::QuestDataModel& row = *m_quest->Mst_QuestData;
    m_questName->SetText(row.QuestName);
    m_questDescription->SetText(HyphenationJpnUtils::GetText(
        Core::StringReplaceUtils::ReplaceCRLFtoLF(row.Description), *m_questDescription));
    m_cost->Show(row);
    QuestContext::ShowRewards(m_rewardItemHandlers, row);
    m_SortieHandler->SetItemData(row);
    const bool isBoosted = !m_quest->QuestDropBoostDic.empty();
    m_questBoostButton->Host().SetActive(isBoosted);
    if (isBoosted) // with one icon for all types of boosts
        m_questBoost.ShowFrom(
            AssetBundleNameConst::BundleName_QuestDropBoostIcon,
            Engine::Format(AssetBundleNameConst::AssetName_QuestDropBoostIcon,
                           static_cast<int32_t>(CoreManager::Quest::QuestDropBoostType::OTHER)),
            {}, IntoImage(m_questBoostImage));
}

} // namespace Gui::Quest
