#include "features/quest/screens/special/DailyQuestItemHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/ItemManager.h"
#include "features/quest/screens/QuestChecks.h"
#include "features/quest/screens/QuestContext.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "texts/QuestMessages.h"

namespace Gui::Quest {

COMPONENT_TYPE(DailyQuestItemHandler, ScrollItemHandler, FIELD("button", m_questTapEvent),
               FIELD("icon", m_questIcon), FIELD("iconFade", m_questIconCG),
               FIELD("attribute", m_questAttribute), FIELD("cursor", m_questSelectIcon),
               FIELD("new", m_isNewMark), FIELD("clear", m_isClearMark),
               FIELD("category", m_questCategoryName), FIELD("name", m_questName),
               FIELD("stamina", m_stamina), OPTIONAL_FIELD("tickets", m_bossSpendItem),
               OPTIONAL_FIELD("clearCount", m_clearCount), FIELD("time", m_timePanel),
               FIELD("timeText", m_remainderTime));

using Core::QuestCategory;

namespace {

std::string CategoryName(const CoreManager::Quest::UserQuestModel& quest) {
    const QuestCategory category = quest.Mst_QuestAreaData->Category;
    std::string name = MessageConstants::QuestCategoryDaily;
    if (category == QuestCategory::Event) name = MessageConstants::QuestCategoryEvent;
    if (category == QuestCategory::TimeLimit) name = MessageConstants::QuestCategoryTimeLimit;
    const bool needsTicket = quest.Mst_QuestData->SortieItemId != 0;
    return needsTicket ? name + MessageConstants::QuestNeedTicket : name;
}

// Returns the time left today; empty for events, which last for days.
std::string TimeLeft(const CoreManager::Quest::QuestAreaModel& area) {
    if (area.Category == QuestCategory::Event) return "";
    const Core::ServerTimer& clock = *Core::ServerTimer::Instance();
    if (area.Category == QuestCategory::Daily) return clock.GetRestNextLineTimeString();
    return area.EndTimeAt.empty() ? "" : clock.GetRemainderTimeAtString(area.EndTimeAt);
}

// Returns the tickets that the quest costs, with their number; empty if it costs none.
std::string TicketsFor(const CoreManager::Quest::QuestDataModel& quest) {
    const auto ticket = Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(quest.SortieItemId);
    return ticket ? Engine::Format("{0}x{1}", ticket->ItemName, quest.SortieItemCount) : "";
}

} // namespace

void DailyQuestItemHandler::SetItemData(const Quest& userQuest, std::function<void(const Quest&)> callback) {
    m_userQuest = userQuest;
    const CoreManager::Quest::QuestDataModel& row = *userQuest->Mst_QuestData;
    m_isNewMark->SetActive(userQuest->IsNew());
    m_isClearMark->SetActive(userQuest->IsClear());

    constexpr float FadeDuration = 0.3f;
    m_picture.Show(Engine::Format(AssetBundleNameConst::AssetName_EventQuestIcon, row.ResourcesName),
                   QuestContext::AddUnloadList, [this](const Engine::Ptr<Engine::Picture>& picture) {
                       IntoImage(m_questIcon)(picture);
                       m_fade.Kill();
                       m_questIconCG->SetAlpha(0);
                       if (picture)
                           m_fade = m_questIconCG->FadeTo(1, FadeDuration).SetEase(Engine::Ease::Linear);
                   });

    m_questName->SetText(row.QuestName);
    m_questCategoryName->SetText(CategoryName(*userQuest));
    m_stamina->SetText(
        Engine::Format(MessageConstants::QuestStamina, QuestChecks::GetCampaignStaminaCost(row)));
    if (m_bossSpendItem) m_bossSpendItem->SetText(TicketsFor(row));
    if (m_clearCount) m_clearCount->SetText(std::to_string(userQuest->ClearCount));
    const std::string time = TimeLeft(*userQuest->Mst_QuestAreaData);
    m_timePanel->SetActive(!time.empty());
    m_remainderTime->SetText(time);
    m_questAttribute->SetSprite(Engine::Resources::Load<Engine::Picture>(
        Engine::Format(ImageResourcesPathConstants::CharacterAttributeIcon_N_Path, row.AdvantageAttribute)));
    Listen(m_questTapEvent, [this, callback = std::move(callback)] { callback(m_userQuest); });
}

} // namespace Gui::Quest
