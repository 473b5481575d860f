#include "features/raid/screens/top/RaidTotalRankingView.h"

#include "engine/draw/Image.h"
#include "engine/text/Format.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "scenes/LoadingViewManager.h"
#include "texts/RaidMessages.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidTotalRankingView, PopupWindowBase, FIELD("list", m_list), FIELD("logo", logoImage));

void RaidTotalRankingView::Open(const CoreManager::Raid::RaidManager::TotalRanking& rankings,
                                const Engine::Ptr<Engine::Picture>& logo) {
    IntoImage(logoImage)(logo);
    std::vector<RankingRow> rows;
    for (const auto& player : rankings) {
        RankingRow& row = rows.emplace_back();
        row.UserCd = player->UserCd;
        row.UserName = player->UserName;
        row.Rank = static_cast<int32_t>(rows.size());
        row.Level = player->Level;
        row.LevelFormat = "Lv{0}"; // as in the list beside the boss
        row.LeaderCharacterId = player->LeaderCharacterId;
        row.Points = Engine::Format(MessageConstants::RaidTotalDamagePt, player->TotalDamagePt);
        for (const auto& character : player->Characters) row.Party.push_back(character->MainMaster);
    }
    m_hasData = !rows.empty();
    PopupWindowBase::Open();

    const auto openDeck = [](const RankingRow& row) {
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
        RaidTopContext::RaiseEvent(RaidTopEvents::GetUserProfile, row.UserCd);
    };
    m_list->Initialize({.AddUnloadList = RaidTopContext::AddUnloadList, .OpenDeck = openDeck});
    m_list->Show(std::move(rows), /*scrollsToPlayer=*/false);
}

} // namespace Gui::RaidTop
