#include "features/dungeon/screens/DungeonTopView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/dungeon/screens/DungeonContext.h"
#include "features/dungeon/screens/DungeonEntryInfoHandler.h"
#include "features/dungeon/screens/DungeonView.h"
#include "features/item/ItemManager.h"
#include "features/mission/screens/MissionContext.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/DungeonMessages.h"
#include "texts/PvpMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonTopView, Core::BaseBehaviour, FIELD("logo", m_logoImage), FIELD("period", m_periodText),
               FIELD("current", m_currentFloorTextFrame), FIELD("currentFloor", m_currentFloorText),
               FIELD("record", m_recordFloorTextFrame), FIELD("recordFloor", m_recordFloorText),
               FIELD("price", m_dungeonEntryInfoHandler), FIELD("hint", m_hintButton),
               FIELD("enter", m_entryButton), FIELD("continue", m_continueButton),
               FIELD("mission", m_missionButton), FIELD("exchange", m_exchangeButton));

namespace Texts = MessageConstants;
using CoreManager::Item::ItemManager;
using Engine::Format;

namespace {

std::string PriceName() {
    const auto item = Core::Library<ItemManager>()->GetItemMaster(DungeonView::DungeonData()->CostItemId);
    return item ? item->ItemName : "";
}

void GotoExchange() {
    Shop::ExchangeContext::Open(MoveScenePoint::Dungeon, DungeonView::DungeonData()->ShopId);
}

} // namespace

void DungeonTopView::OnCreated() {
    Listen(m_entryButton, [this] { OnClickEntryButton(); });
    Listen(m_continueButton, [this] { OnClickContinueButton(); });
    Listen(m_missionButton, [] { Mission::MissionContext::OpenEvents(MoveScenePoint::Dungeon); });
    Listen(m_exchangeButton, GotoExchange);
    TipsUtils::ShowHelpButton(m_hintButton, TipsUtils::TipsType::DUNGEON_HOW_TO);
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) {
        if (const auto dungeon = DungeonView::DungeonData()) SetPeriodText(*dungeon);
    });
}

// The player may have got more lanterns, the price of entering, from missions or the exchange.
void DungeonTopView::OnEnabled() {
    if (const auto dungeon = DungeonView::DungeonData())
        m_dungeonEntryInfoHandler->SetItemData(dungeon->CostItemId, dungeon->CostItemCount);
}

void DungeonTopView::Open(const Data& dungeon) {
    const auto clock = Core::ServerTimer::Instance();
    const bool isOpen = clock->IsValidityDateTime(dungeon.FromDate, dungeon.ToDate);
    // Floor 0 is outside.
    const bool isInProgress =
        dungeon.UserDungeon && dungeon.UserDungeon->Floor != 0 &&
        dungeon.UserDungeon->Status != CoreManager::BattleContents::DungeonPlayStatus::NOT_ENTRY;
    m_logo.Show(AssetBundleNameConst::AssetName_DungeonLogo, DungeonContext::AddUnloadList,
                IntoImage(m_logoImage));
    m_missionButton->Host().SetActive(isOpen && dungeon.MissionBaseId != 0);
    m_exchangeButton->SetInteractable(isOpen && dungeon.ShopId != 0);
    m_entryButton->Host().SetActive(!isInProgress);
    m_entryButton->SetInteractable(isOpen);
    m_continueButton->Host().SetActive(isInProgress);
    m_continueButton->SetInteractable(isOpen);
    SetPeriodText(dungeon);
    SetFloorText(dungeon);
    DungeonContext::View().SetHeaderInfo("");
    Host().SetActive(true);
}

void DungeonTopView::SetPeriodText(const Data& dungeon) {
    const auto clock = Core::ServerTimer::Instance();
    if (clock->IsValidityDateTime(dungeon.FromDate, dungeon.ToDate))
        m_periodText->SetText(Format(Texts::PvpPeriod, clock->GetRemainderDateString(dungeon.ToDate)));
    else if (clock->IsValidityDateTime(dungeon.FromDate, dungeon.ToDateEnd))
        m_periodText->SetText(
            Format(Texts::PvpPeriodResult, clock->GetRemainderDateString(dungeon.ToDateEnd)));
    else
        m_periodText->SetText("");
}

void DungeonTopView::SetFloorText(const Data& dungeon) {
    const auto& run = dungeon.UserDungeon;
    const bool isInside = run && run->Floor != 0;
    m_currentFloorTextFrame->SetActive(isInside);
    m_recordFloorTextFrame->SetActive(!isInside);
    m_currentFloorText->SetText(isInside ? Format(Texts::DungeonFloor, run->Floor) : "");
    const std::string record = run ? Format(Texts::DungeonFloor, run->DeepestFloor) : Texts::DungeonNotEntry;
    m_recordFloorText->SetText(isInside ? "" : record);
}

void DungeonTopView::OnClickEntryButton() {
    const Data& dungeon = *DungeonView::DungeonData();
    if (Core::Library<ItemManager>()->GetUserItemPossession(dungeon.CostItemId) < dungeon.CostItemCount)
        return AlertPopupManager::Show(
            Format(Texts::DungeonNotEntryCaution, PriceName(), dungeon.CostItemCount),
            {.Button = Texts::Button_Confirm});
    DungeonContext::View().OpenEnterFloorConfirmPopup(
        [this](int32_t floor) { OpenEnterConfirmPopup(floor); });
}

void DungeonTopView::OpenEnterConfirmPopup(int32_t floor) {
    AlertPopupManager::Ask(
        Format(Texts::DungeonEntryConfirm, PriceName(), DungeonView::DungeonData()->CostItemCount, floor),
        {.Then = IfAlive([floor] { DungeonContext::View().CallEnterDungeon(floor); })});
}

void DungeonTopView::OnClickContinueButton() {
    AlertPopupManager::Ask(
        Format(Texts::DungeonContinueConfirm, DungeonView::DungeonData()->UserDungeon->Floor),
        {.Then = IfAlive([this] {
             LoadingViewManager::Instance()->ActiveLoadingWindow(
                 LoadingWindowType::ApiRequestLoading,
                 IfAlive([] { DungeonContext::View().CallOpenDungeonFloor(); }));
         })});
}

} // namespace Gui::Dungeon
