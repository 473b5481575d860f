#include "features/adventure/screens/ScenarioListView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "features/adventure/AdvUtils.h"
#include "features/adventure/screens/ScenarioListContext.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "ui/buttons/UITabButtonController.h"
#include "ui/messages/StoryMessages.h"
#include "ui/sound/SoundManager.h"

namespace Gui::ScenarioList {

COMPONENT_TYPE(ScenarioListItemContent, ScrollItemHandler, FIELD("group", m_infoCG), FIELD("title", m_title),
               OPTIONAL_FIELD("subTitle", m_subTitle), FIELD("button", m_button));
COMPONENT_TYPE(ScenarioListSubListView, Core::BaseBehaviour, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll));
COMPONENT_TYPE(ScenarioListListView, Core::BaseBehaviour, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll), FIELD("stories", m_subList),
               FIELD("empty", m_empty));
COMPONENT_TYPE(ScenarioListView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("tabs", m_tab), FIELD("list", m_list));

void ScenarioListItemContent::SetItemData(const std::string& title, const std::string& subTitle) {
    m_title->SetText(title);
    if (m_subTitle) m_subTitle->SetText(subTitle);
    m_infoCG->SetAlpha(0);
    m_infoCG->FadeTo(1, 0.2f);
}

void ScenarioListSubListView::SetDetailAdvList(const std::vector<AdvDetailListModel>& stories) {
    m_detailList = stories;
    Host().SetActive(true);
    m_itemControllerLimited->SetMaxItemCount(static_cast<int32_t>(m_detailList.size()));
    Initialize();
    ResetScroll();
}

void ScenarioListSubListView::OnUpdateItem(int32_t index, ScenarioListItemContent& item) {
    if (index < 0 || index >= std::ssize(m_detailList)) return;
    const AdvDetailListModel& story = m_detailList[static_cast<size_t>(index)];
    item.SetItemData(story.title, story.advName);
    Listen(item.m_button, [advId = story.advId] { Play(advId); });
}

void ScenarioListSubListView::Play(int32_t advId) {
    ScenarioListContext::Instance()->ActiveScene(false);
    AdvUtils::StartScenario(advId, [] {
        if (const auto list = ScenarioListContext::Instance()) list->ActiveScene(true);
        Core::Sound::SoundManager::Instance()->ReplayBgm();
        LoadingViewManager::Instance()->CloseLoadingWindow();
    });
}

void ScenarioListListView::SetAdvList() {
    m_lists.emplace();
    Show(AdvCategory::NormalQuest);
}

void ScenarioListListView::Show(AdvCategory tab) {
    m_tabType = tab;
    m_subList->Host().SetActive(false);
    m_empty->SetActive(m_lists->Of(tab).empty());
    m_itemControllerLimited->SetMaxItemCount(static_cast<int32_t>(m_lists->Of(tab).size()));
    Initialize();
    ResetScroll();
}

void ScenarioListListView::OnUpdateItem(int32_t index, ScenarioListItemContent& item) {
    const AdvLists::Rows& rows = m_lists->Of(m_tabType);
    if (index < 0 || index >= std::ssize(rows)) return;
    const AdvListModel& row = rows[static_cast<size_t>(index)];
    item.SetItemData(row.title, "");
    Listen(item.m_button, [this, &row] { m_subList->SetDetailAdvList(row.detailList); });
}

void ScenarioListView::InitiallizeFromService() {
    m_commonHeaderView->InitHeader(LoadSceneConst::SCENARIO_LIST, MessageConstants::ScenarioListHeader,
                                   [] { ScenarioListContext::Return(); });
    m_list->SetAdvList();
    for (size_t tab = 0; tab < m_tab->TabButtons().size(); ++tab) {
        const auto& button = m_tab->TabButtons()[tab];
        Listen(
            button,
            [this, tab, button] {
                m_tab->OnClickTabButton(button->Host().Name());
                m_list->Show(static_cast<AdvCategory>(tab));
            },
            Core::SeType::MenuSelect);
    }
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::ScenarioList
