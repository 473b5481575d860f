#include "features/quest/screens/map/SelectAreaPopup.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

namespace Gui::Quest {

COMPONENT_TYPE(GettingSelectAreaHandler, ScrollItemHandler, FIELD("button", m_gotoQuest),
               FIELD("icon", m_areaIcon), FIELD("name", m_areaName));
COMPONENT_TYPE(SelectAreaPopup, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("shade", m_maskTapEvent), FIELD("close", m_closeButton), FIELD("list", m_list),
               FIELD("empty", m_noHaveItemMessage));

using Core::SeType;
using Core::Sound::SoundManager;

void GettingSelectAreaHandler::SetItemData(const CoreManager::Quest::QuestAreaModel& area) {
    m_areaName->SetText(area.AreaName);
    // The area's second quest represents it. 0 has no picture.
    const auto quests = QuestLists::Manager().GetQuestMasterDataList(area.AreaId);
    const int32_t pointType = quests.size() < 2 ? 0 : quests[1]->PointType;
    m_picture.ShowFrom(AssetBundleNameConst::BundleName_QuestLandMarkIcon,
                       Engine::Format(AssetBundleNameConst::AssetName_QuestLandMarkIcon, pointType), {},
                       [this](const auto& picture) {
                           m_areaIcon->SetSprite(picture);
                           m_areaIcon->Host().SetActive(static_cast<bool>(picture));
                       });
}

void SelectAreaPopup::OnCreated() {
    for (const auto& button : {m_maskTapEvent, m_closeButton})
        UiEventExtensions::AddListenerCheckEventSystem(button->Clicked, this, [this] {
            SoundManager::Instance()->PlaySe(SeType::Cancel);
            ClosePopup();
        });
}

void SelectAreaPopup::OpenSelectAreaPopup(Core::QuestDifficulty difficulty, Callback closePopupCallback) {
    m_closePopupCallback = std::move(closePopupCallback);
    const auto& quests = QuestLists::Manager();
    m_totalQuestAreas = quests.GetUserQuestAreaModelList(Core::QuestCategory::Normal, difficulty);
    std::erase_if(m_totalQuestAreas,
                  [&](const auto& area) { return !quests.CheckMinQuestClearStatus(area->AreaId); });
    Host().SetActive(true);
    m_noHaveItemMessage->SetActive(m_totalQuestAreas.empty());
    m_list->GoTo(0);
    m_list->Show<GettingSelectAreaHandler>(m_totalQuestAreas.size(),
                                           [this](auto& cell, size_t row) { ShowRow(cell, row); });
    OpenPopupWindow(*m_window);
}

void SelectAreaPopup::ShowRow(GettingSelectAreaHandler& cell, size_t row) {
    const auto& area = m_totalQuestAreas[row];
    cell.SetItemData(*area);
    cell.m_gotoQuest->Clicked.RemoveAll();
    UiEventExtensions::AddListenerCheckEventSystem(cell.m_gotoQuest->Clicked, this,
                                                   [this, areaId = area->AreaId] { GotoArea(areaId); });
}

void SelectAreaPopup::GotoArea(int32_t areaId) {
    SoundManager::Instance()->PlaySe(SeType::Click);
    QuestContext::View().SetLastNormalQuestInCurrentArea(areaId);
    QuestContext::View().OpenNormalAreaMap(areaId);
    SoundManager::Instance()->PlaySe(SeType::Cancel); // as whenever this popup closes
    ClosePopup();
}

void SelectAreaPopup::ClosePopup() {
    ClosePopupWindow(*m_window, [this] {
        Host().SetActive(false);
        m_closePopupCallback();
    });
}

} // namespace Gui::Quest
