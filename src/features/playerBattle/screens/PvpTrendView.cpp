#include "features/playerBattle/screens/PvpTrendView.h"

#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpTopView.h"
#include "features/playerBattle/screens/PvpView.h"
#include "features/playerBattle/widgets/DeckTrendView.h"
#include "framework/LibraryManager.h"
#include "texts/PvpMessages.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpTrendView, Core::BaseBehaviour, FIELD("trend", m_trend));

void PvpTrendView::OnCreated() {
    m_trend->Initialize(
        {.Get =
             [](DeckTrendActions::FilterType type) {
                 return Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>()
                     ->GetPlayerBattleTrendData(type);
             },
         .AddUnloadList = PvpContext::AddUnloadList,
         .OpenCharacterDetail = [](int32_t id) { PvpContext::View().OpenCharacterDetail(id); }});
}

void PvpTrendView::Open() {
    Host().SetActive(true);
    PvpContext::View().SetHeaderInfo(MessageConstants::PvpTrendTitle, [this] { Close(); });
    m_trend->Open();
}

void PvpTrendView::Close() {
    Host().SetActive(false);
    PvpContext::View().Top().Open();
}

} // namespace Gui::Pvp
