#include "features/town/widgets/windows/GoldCollectInfoWindowView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/town/TownCollectGoldUtil.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "scenes/Screens.h"

namespace Gui::Town {

using Core::Library;
using CoreManager::Town::TownCollectGoldUtil;
using CoreManager::Town::TownManager;

COMPONENT_TYPE(CollectGoldGaugeView, Core::BaseBehaviour, FIELD("segments", m_segments));
COMPONENT_TYPE(GoldCollectInfoWindowView, Core::BaseBehaviour, FIELD("icon", m_facilityIcon),
               FIELD("gauge", m_collectAmountRateGauge), FIELD("time", m_collectRemainTime),
               FIELD("amount", m_collectAmount), FIELD("hourly", m_facilityCollectAmount),
               FIELD("levelBonus", m_userLevelBonusAmount),
               FIELD("peopleBonus", m_userTownPopulationBonusAmount), FIELD("stock", m_facilityStockAmount),
               FIELD("close", m_closeButton), FIELD("collect", m_executeButton));

namespace {

std::string BonusText(int32_t bonus) {
    return bonus < 1 ? "0" : Engine::Format("<color=green>+{0}</color>", bonus);
}

const std::string& LastDate() {
    return CoreManager::User::Player().UserInfo->LastTownCollectGoldDate;
}

} // namespace

void CollectGoldGaugeView::UpdateGauge(int32_t seconds, int32_t collectable, int32_t stock) {
    const auto length = static_cast<int32_t>(m_segments.size());
    const int32_t count =
        std::clamp(std::max(seconds, 0) / TownCollectGoldUtil::COLLECT_GOLD_GAUGE_INCREASE_TIME, 0, length);
    const bool isFullHour = count == length;
    const bool isStockFull = collectable >= stock;
    Engine::Colour colour = m_blue;
    if (isFullHour) colour = isStockFull ? m_orange : m_green;
    for (int32_t index = 0; index < length; ++index) {
        m_segments[static_cast<size_t>(index)]->SetEnabled(index < count);
        m_segments[static_cast<size_t>(index)]->SetColour(colour);
    }
}

void GoldCollectInfoWindowView::OnCreated() {
    Listen(m_executeButton, [this] {
        if (!m_executeCollectCallback) return;
        UpdateCollectGoldExecute(true);
        m_executeCollectCallback();
    });
    Listen(m_closeButton, Core::SeType::Cancel, [this] { Close(); });
}

void GoldCollectInfoWindowView::Open(Callback executeCollect, Callback openComplete, Callback closeComplete) {
    m_executeCollectCallback = std::move(executeCollect);
    m_closeCompleteCallback = std::move(closeComplete);
    Host().Parent()->SetActive(true);
    Host().SetActive(true);

    const auto town = Library<TownManager>();
    const auto castles = town->GetUserFacilityByType(CoreManager::Town::FacilityType::BaseCastle);
    if (!castles.empty())
        m_icon.Show(town->GetFacilityAssetName(castles.front()->FacilityId, /*isIcon=*/true),
                    Screens::UnloadListOf(*this), IntoImage(m_facilityIcon));
    m_facilityCollectAmount->SetText(std::to_string(town->GetProduceAmount()));
    m_facilityStockAmount->SetText(std::to_string(town->GetProduceStock()));
    m_userLevelBonusAmount->SetText(BonusText(town->CollectGoldAmountPerPlayerLevel()));
    m_userTownPopulationBonusAmount->SetText(BonusText(town->CollectGoldAmountPerPopulationLevel()));

    m_isOpened = true;
    m_isCollectGoldExecute = false;
    Refresh();
    OpenPopupWindow(Host(), std::move(openComplete));
}

void GoldCollectInfoWindowView::Close() {
    ClosePopupWindow(Host(), [this] {
        Host().SetActive(false);
        Host().Parent()->SetActive(false);
        m_isOpened = false;
        m_isCollectGoldExecute = false;
        if (m_closeCompleteCallback) m_closeCompleteCallback();
    });
}

void GoldCollectInfoWindowView::Refresh() {
    if (!m_isOpened) return;
    const auto town = Library<TownManager>();
    const int32_t collectable = town->GetCollectableGold();
    const int32_t stock = town->GetProduceStock();
    m_collectRemainTime->SetText(
        TownCollectGoldUtil::GetRemainReceivableTimeFormat(LastDate(), collectable, stock));
    m_collectAmount->SetText(stock < 1 ? "" : Engine::Format("{0}/{1}", collectable, stock));
    m_collectAmountRateGauge->SetFill(
        stock < 1 ? 0 : static_cast<float>(collectable) / static_cast<float>(stock));
    ShowExecuteButton();
}

void GoldCollectInfoWindowView::UpdateCollectGoldExecute(bool isExecute) {
    m_isCollectGoldExecute = isExecute;
    ShowExecuteButton();
}

void GoldCollectInfoWindowView::ShowExecuteButton() {
    const bool isDue = TownCollectGoldUtil::GetRemainReceivableTime(LastDate()) < 0;
    m_executeButton->SetInteractable(!m_isCollectGoldExecute && isDue &&
                                     Library<TownManager>()->GetCollectableGold() > 0);
}

} // namespace Gui::Town
