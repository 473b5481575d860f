#pragma once

#include "features/playerBattle/widgets/RankingListView.h"
#include "features/raid/RaidManager.h"
#include "features/raid/records/RaidUserModels.h"
#include "ui/PopupWindowBase.h"

namespace Gui::RaidTop {

// The players with the most damage points in the whole raid, on the full screen.
class RaidTotalRankingView : public PopupWindowBase {
    COMPONENT(RaidTotalRankingView)
public:
    // `rankings` is empty while the server is still counting; `logo` may be null.
    void Open(const CoreManager::Raid::RaidManager::TotalRanking& rankings,
              const Engine::Ptr<Engine::Picture>& logo);
    void Reopen() { PopupWindowBase::Open(); }
    bool HasRankingData() const { return m_hasData; }
    void ForgetRankingData() { m_hasData = false; } // when another raid has begun

private:
    Engine::Ref<RankingListView> m_list;
    Engine::Ref<Engine::Image> logoImage;
    bool m_hasData = false;
};

} // namespace Gui::RaidTop
