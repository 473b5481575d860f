#pragma once

#include "features/playerBattle/widgets/RankingListView.h"
#include "features/raid/RaidManager.h"
#include "features/raid/records/RaidUserModels.h"
#include "ui/PopupWindowBase.h"

namespace Gui::RaidTop {

// The players with the most damage points of the whole raid, over the full screen.
class RaidTotalRankingView : public PopupWindowBase {
    COMPONENT(RaidTotalRankingView)
public:
    void Open(const CoreManager::Raid::RaidManager::TotalRanking& rankings); // none: the server still counts
    void Reopen() { PopupWindowBase::Open(); }
    bool HasRankingData() const { return m_hasData; }

private:
    Engine::Ref<RankingListView> m_list;
    bool m_hasData = false;
};

} // namespace Gui::RaidTop
