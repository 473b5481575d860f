#include "features/home/screens/TownGoldView.h"

#include "engine/Log.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeUiView.h"
#include "features/home/screens/HomeView.h"
#include "features/town/TownCollectGoldUtil.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/windows/GoldCollectInfoWindowView.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/IntegerUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/EquipmentMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

COMPONENT_TYPE(TownGoldView, Core::BaseBehaviour, FIELD("button", m_collectGoldButton),
               FIELD("time", m_collectRemainTime), FIELD("amount", m_collectAmount),
               FIELD("gauge", m_collectRemainGauge));

using CoreManager::Town::TownCollectGoldUtil;
using CoreManager::Town::TownManager;
using CoreManager::User::Player;

void TownGoldView::OnCreated() {
    Listen(m_collectGoldButton, Core::SeType::None, [this] { OnClickOpenCollectGold(); });
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) {
        const auto users = Core::Library<CoreManager::User::UserManager>();
        if (users && users->GetPlayer().UserInfo) SetCollectGoldLabel();
    });
}

void TownGoldView::SetCollectGoldLabel() {
    const auto& town = *Core::Library<TownManager>();
    const std::string& date = Player().UserInfo->LastTownCollectGoldDate;
    const int32_t collectable = town.GetCollectableGold(), capacity = town.GetProduceStock();
    m_collectRemainTime->SetText(
        TownCollectGoldUtil::GetRemainReceivableTimeShortFormat(date, collectable, capacity));
    m_collectRemainGauge->UpdateGauge(TownCollectGoldUtil::GetRestSeconds(date), collectable, capacity);
    m_collectAmount->SetText(capacity < 1 ? "" : Engine::Format("{0}/{1}", collectable, capacity));
    Window().Refresh();
}

Town::GoldCollectInfoWindowView& TownGoldView::Window() {
    return *HomeContext::View()->GetTownWindows()->goldCollectInfoWindowView;
}

void TownGoldView::OnClickOpenCollectGold() {
    Window().Open([this] { ExecuteCollectGold(); });
}

void TownGoldView::ExecuteCollectGold() {
    const auto& town = *Core::Library<TownManager>();
    const int32_t produced = town.GetCollectableGold();
    const int32_t levelBonus = town.CollectGoldAmountPerPlayerLevel();
    const int32_t populationBonus = town.CollectGoldAmountPerPopulationLevel();
    // Added up as doubles, which can't overflow.
    const int32_t total =
        Core::IntegerUtils::Truncate(static_cast<double>(produced) + levelBonus + populationBonus);
    Engine::Log::Debug(Engine::Format("collectableGoldAmount: {0}, collectableAmountPerPlayerLevel: {1}, "
                                      "collectableAmountPerPopulationLevel: {2}, collectableSumGold: {3}",
                                      produced, levelBonus, populationBonus, total));
    if (Player().UserInfo->IsOverflowGoldResource(total)) {
        Window().UpdateCollectGoldExecute(/*isExecute=*/false); // enables its button again
        return AlertPopupManager::Show(MessageConstants::CheckSelectUnitByGoldResourceOver);
    }
    const auto finish = IfAlive([this] {
        Window().UpdateCollectGoldExecute(/*isExecute=*/false);
        HomeContext::UiView()->UpdateHeaderUserParams();
        LoadingViewManager::Instance()->CloseLoadingWindow();
    });
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading,
        IfAlive([finish] { HomeContext::Service()->GetCollectGold(finish); }));
}

} // namespace Gui
