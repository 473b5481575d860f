#include "features/adventure/screens/ScenarioListView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "features/adventure/AdvUtils.h"
#include "features/adventure/screens/ScenarioListContext.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/StoryMessages.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui::ScenarioList {

COMPONENT_TYPE(ScenarioListItemContent, ScrollItemHandler, FIELD("group", m_infoCG), FIELD("title", m_title),
               OPTIONAL_FIELD("subTitle", m_subTitle), FIELD("button", m_button),
               OPTIONAL_FIELD("chosen", m_chosen));
COMPONENT_TYPE(ScenarioListSubListView, Core::BaseBehaviour, FIELD("list", m_list));
COMPONENT_TYPE(ScenarioListListView, Core::BaseBehaviour, FIELD("list", m_list), FIELD("stories", m_subList));
COMPONENT_TYPE(ScenarioListView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("tabs", m_tab), FIELD("list", m_list));

void ScenarioListItemContent::SetItemData(const std::string& title, const std::string& subTitle) {
    constexpr float FadeTime = 0.2f;
    m_title->SetText(title);
    if (m_subTitle) m_subTitle->SetText(subTitle);
    m_infoCG->SetAlpha(0);
    m_infoCG->FadeTo(1, FadeTime);
}

void ScenarioListItemContent::SetIsChosen(bool isChosen) {
    m_chosen->SetActive(isChosen);
}

void ScenarioListSubListView::SetDetailAdvList(const std::vector<AdvDetailListModel>& stories) {
    m_detailList = stories;
    Host().SetActive(true);
    m_list->GoTo(0);
    m_list->Show<ScenarioListItemContent>(m_detailList.size(),
                                          [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

void ScenarioListSubListView::ShowRow(ScenarioListItemContent& cell, size_t row) {
    const AdvDetailListModel& story = m_detailList[row];
    cell.SetItemData(story.title, story.advName);
    Listen(cell.m_button, [advId = story.advId] { Play(advId); });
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
    m_lists.emplace(); // reads what the player has seen by now
    Show(AdvCategory::NormalQuest);
}

void ScenarioListListView::Show(AdvCategory tab) {
    m_tabType = tab;
    m_chosen.reset();
    m_subList->Host().SetActive(false);
    m_list->GoTo(0);
    m_list->Show<ScenarioListItemContent>(m_lists->Of(tab).size(),
                                          [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

void ScenarioListListView::ShowRow(ScenarioListItemContent& cell, size_t row) {
    const AdvListModel& area = m_lists->Of(m_tabType)[row];
    cell.SetItemData(area.title, "");
    cell.SetIsChosen(m_chosen == row);
    // The references stay valid: whenever the lists change, the cells get new listeners.
    Listen(cell.m_button, [this, &area, &cell, row] {
        m_chosen = row;
        for (const auto& other : m_list->Host().GetComponentsBelow<ScenarioListItemContent>())
            other->SetIsChosen(other.Get() == &cell);
        m_subList->SetDetailAdvList(area.detailList);
    });
}

void ScenarioListView::InitiallizeFromService() {
    m_commonHeaderView->InitHeader(LoadSceneConst::SCENARIO_LIST, MessageConstants::ScenarioListHeader);
    m_list->SetAdvList();
    // The tabs are in the order of AdvCategory.
    for (size_t tab = 0; tab < m_tab->TabButtons().size(); ++tab) {
        const auto& button = m_tab->TabButtons()[tab];
        Listen(button, Core::SeType::MenuSelect, [this, tab, button] {
            m_tab->OnClickTabButton(button->Host().Name());
            m_list->Show(static_cast<AdvCategory>(tab));
        });
    }
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::ScenarioList
