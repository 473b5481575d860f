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
    // Without rankings the server still counts; the raid's logo may be missing.
    void Open(const CoreManager::Raid::RaidManager::TotalRanking& rankings,
              const Engine::Ptr<Engine::Picture>& logo);
    void Reopen() { PopupWindowBase::Open(); }
    bool HasRankingData() const { return m_hasData; }
    void ForgetRankingData() { m_hasData = false; } // of another raid

private:
    Engine::Ref<RankingListView> m_list;
    Engine::Ref<Engine::Image> logoImage;
    bool m_hasData = false;
};

} // namespace Gui::RaidTop
