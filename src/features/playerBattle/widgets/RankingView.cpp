#include "features/playerBattle/widgets/RankingView.h"

#include "engine/draw/Label.h"
#include "framework/ServerTimer.h"
#include "texts/PvpMessages.h"
#include "ui/buttons/UITabButtonController.h"

#include <utility>

namespace Gui {

COMPONENT_TYPE(RankingView, Core::BaseBehaviour, FIELD("tabs", m_tabController), FIELD("list", m_list),
               FIELD("time", m_refreshTime));

void RankingView::Initialize(RankingActions actions, std::vector<RankingTab> tabs) {
    m_tabs = std::move(tabs);
    m_list->Initialize(std::move(actions));
    m_lists.resize(m_tabs.size());
    for (size_t tab = 0; tab < m_tabs.size(); ++tab)
        Listen(m_tabController->TabButtons().at(tab), [this, tab] { Choose(tab); });
}

void RankingView::Forget() {
    m_lists.assign(m_tabs.size(), {});
}

void RankingView::Open(Callback opened, bool isFinal) {
    m_opened = std::move(opened);
    m_isFinal = isFinal;
    Choose(0);
}

void RankingView::Choose(size_t tab) {
    const RankingTab& chosen = m_tabs.at(tab);
    if (chosen.MayOpen && !chosen.MayOpen()) return; // MayOpen has told the player why
    const bool hasContent = chosen.ShowPage || m_lists[tab];
    if (hasContent) return Show(tab);
    chosen.Ask(IfAlive([this, tab](std::vector<RankingRow> rows) {
        m_lists[tab] = List{std::move(rows), Core::ServerTimer::Instance()->GetServerTimeNow()};
        Show(tab);
    }));
}

void RankingView::Show(size_t tab) {
    const Callback opened = std::exchange(m_opened, {}); // set only the first time after Open
    if (opened) opened();
    m_tabController->OnClickTabButton(m_tabController->TabButtons().at(tab)->Host().Name());
    for (size_t other = 0; other < m_tabs.size(); ++other)
        if (m_tabs[other].ShowPage) m_tabs[other].ShowPage(other == tab);
    const std::optional<List>& list = m_lists[tab];
    m_list->Host().SetActive(list.has_value());
    m_refreshTime->Host().SetActive(list.has_value());
    if (!list) return;
    std::vector<RankingRow> rows = list->Rows;
    if (m_isFinal)
        for (RankingRow& row : rows) row.NextPoints.clear();
    m_list->Show(std::move(rows), m_tabs[tab].ScrollsToPlayer);
    m_refreshTime->SetText(m_isFinal ? MessageConstants::PvpRefreshTimeFinished
                                     : list->Date.ToString(MessageConstants::PvpRefreshTime));
}

} // namespace Gui
