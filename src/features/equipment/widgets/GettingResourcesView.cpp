#include "features/equipment/widgets/GettingResourcesView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/ItemManager.h"
#include "features/quest/QuestManager.h"
#include "features/quest/screens/QuestContext.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "texts/EquipmentMessages.h"

#include <algorithm>
#include <utility>

namespace Gui {

COMPONENT_TYPE(GettingResourcesItemHandler, ScrollItemHandler, FIELD("button", m_gotoQuest),
               FIELD("icon", m_questIcon), FIELD("category", m_questCategory), FIELD("name", m_questName));
COMPONENT_TYPE(GettingResourcesView, Core::BaseBehaviour, FIELD("window", m_window), FIELD("shade", m_shade),
               FIELD("close", m_closeButton), FIELD("picture", m_itemImage),
               FIELD("amount", m_equipmentAmount), FIELD("list", m_list),
               FIELD("empty", m_noHaveItemMessage));

using Core::QuestCategory;
using CoreManager::Quest::QuestManager;
using Engine::Format;
using Names = AssetBundleNameConst;

void GettingResourcesItemHandler::SetItemData(const UserQuest& userQuestModel, Callback tapped) {
    const auto& quest = *userQuestModel->Mst_QuestData;
    const auto& area = *userQuestModel->Mst_QuestAreaData;
    if (area.Category == QuestCategory::Normal) {
        const std::string difficulty = Core::Library<QuestManager>()->GetQuestDifficulty(area.Difficulty);
        m_questCategory->SetText(Format("{0}<color=#FFFF00>【{1}】</color>", quest.QuestName, difficulty));
        m_questName->SetText(Format(MessageConstants::GettingQuestName, area.AreaName, quest.QuestOrder));
        m_picture.ShowFrom(Names::BundleName_QuestLandMarkIcon,
                           Format(Names::AssetName_QuestLandMarkIcon, quest.PointType), /*addUnloadList=*/{},
                           IntoImage(m_questIcon));
    } else {
        m_questCategory->SetText(quest.QuestName);
        m_questName->SetText(area.AreaName);
        m_picture.Show(Format(Names::AssetName_EventQuestIcon, quest.ResourcesName),
                       Screens::UnloadListOf(*this), IntoImage(m_questIcon));
    }
    Listen(m_gotoQuest, std::move(tapped));
}

std::vector<GettingResourcesView::UserQuest> GettingResourcesView::GetQuestsThatDrop(int32_t itemId) {
    using Core::WeekType;
    const QuestManager& manager = *Core::Library<QuestManager>();
    std::vector<UserQuest> found;
    const auto add = [&found, itemId](const QuestManager::UserQuests& quests, bool mustBeCleared) {
        for (const UserQuest& quest : quests) {
            if (!quest->Mst_QuestData || !quest->Mst_QuestAreaData) continue;
            if (mustBeCleared && !quest->IsClear()) continue;
            if (std::ranges::count(quest->Mst_QuestData->ItemId, itemId) > 0) found.push_back(quest);
        }
    };
    const auto addOpen = [&](WeekType day, QuestCategory category) {
        add(manager.GetOpenQuestDataByWeek(day, category, /*isValidity=*/true, Core::QuestDifficulty::Normal),
            /*mustBeCleared=*/false);
    };
    add(manager.GetTotalUserNormalQuestDataListByCategory(QuestCategory::Normal), /*mustBeCleared=*/true);
    addOpen(Core::ServerTimer::Instance()->GetServerTimeDayOfWeekType(), QuestCategory::Daily);
    addOpen(WeekType::ALL, QuestCategory::TimeLimit);
    addOpen(WeekType::ALL, QuestCategory::Event);
    return found;
}

void GettingResourcesView::OpenPopup(int32_t itemId, int32_t materialAmount, const ScreenName& screen,
                                     Callback closed) {
    Host().SetActive(true);
    m_picture.ShowFrom(Names::BundleName_Item, Format(Names::AssetName_Item, itemId), /*addUnloadList=*/{},
                       IntoImage(m_itemImage));
    const auto item = Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(itemId);
    m_equipmentAmount->SetText(Format("{0} (必要個数：{1})", item ? item->ItemName : "", materialAmount));

    m_itemId = itemId;
    m_quests = GetQuestsThatDrop(itemId);
    m_noHaveItemMessage->SetActive(m_quests.empty());
    m_list->GoTo(0);
    m_list->Show<GettingResourcesItemHandler>(m_quests.size(), [this, screen](auto& row, size_t index) {
        const UserQuest& quest = m_quests[index];
        row.SetItemData(quest, [quest, screen] { Quest::QuestContext::OpenQuest(screen, quest); });
    });
    for (const auto& button : {m_closeButton, m_shade})
        Listen(button, Core::SeType::Cancel, [this, closed] {
            ClosePopup();
            if (closed) closed();
        });
    OpenPopupWindow(*m_window);
}

// Updates the list if the player returns from a quest on another day, when other quests are open.
void GettingResourcesView::OnEnabled() {
    const Core::WeekType today = Core::ServerTimer::Instance()->GetServerTimeDayOfWeekType();
    const bool isSameDay = m_today == today;
    m_today = today;
    const bool hasBeenOpened = m_itemId != 0;
    if (isSameDay || !hasBeenOpened) return;
    m_quests = GetQuestsThatDrop(m_itemId);
    m_noHaveItemMessage->SetActive(m_quests.empty());
    m_list->Refill(m_quests.size());
}

void GettingResourcesView::ClosePopup() {
    ClosePopupWindow(*m_window, [this] { Host().SetActive(false); });
}

} // namespace Gui
