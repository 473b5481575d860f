#include "features/home/screens/BoostView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/time/Timers.h"
#include "features/campaign/CampaignManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserBoostModel.h"
#include "player/UserManager.h"

namespace Gui {

COMPONENT_TYPE(BoostIconHandler, Core::BaseBehaviour, FIELD("time", m_boostTime), FIELD("icon", m_boostIcon));
COMPONENT_TYPE(BoostView, Core::BaseBehaviour, FIELD("icon", m_icon));

using Core::CampaignType;
using Names = AssetBundleNameConst;

namespace {

// In the order of CampaignType, which starts at 1.
constexpr const char* Pictures[] = {
    nullptr,
    Names::AssetName_BoostIcon_Stamina,
    Names::AssetName_BoostIcon_CharaExp,
    Names::AssetName_BoostIcon_Item,
    Names::AssetName_BoostIcon_Exp,
    Names::AssetName_BoostIcon_EquipExp,
    Names::AssetName_BoostIcon_CollectLoyalty,
    Names::AssetName_BoostIcon_TownPopulation,
    Names::AssetName_BoostIcon_CharaLvupCost,
    Names::AssetName_BoostIcon_CharaEvolutionGold,
    Names::AssetName_BoostIcon_EquipTime,
    Names::AssetName_BoostIcon_EquipCost,
    Names::AssetName_BoostIcon_EquipRate,
    Names::AssetName_BoostIcon_EquipLvupCost,
    Names::AssetName_BoostIcon_ExpeditionTime,
    Names::AssetName_BoostIcon_ExpeditionMoney,
};

} // namespace

void BoostIconHandler::SetUserBoostIcon(const std::string& start, const std::string& end) {
    SetBoostIcon(Names::AssetName_BoostIcon_Exp, start, end);
}

void BoostIconHandler::SetCampaignBoostIcon(CampaignType type, const std::string& start,
                                            const std::string& end) {
    SetBoostIcon(Pictures[static_cast<size_t>(type)], start, end);
}

void BoostIconHandler::SetBoostIcon(const char* assetName, const std::string& start, const std::string& end) {
    m_start = start;
    m_end = end;
    Host().SetActive(true);
    UpdateTimeText();
    m_picture.ShowFrom(Names::BundleName_BoostIcon, assetName, /*addUnloadList=*/{}, IntoImage(m_boostIcon));
}

void BoostIconHandler::UpdateTimeText() {
    if (!Host().IsActiveSelf()) return;
    const bool hasPeriod = !m_start.empty() && !m_end.empty();
    const int32_t secondsLeft =
        hasPeriod ? Core::ServerTimer::Instance()->GetBetweenSecond(m_start, m_end) : 0;
    m_boostTime->SetText(Core::ServerTimer::GetBoostReaminderTime(secondsLeft));
    if (secondsLeft <= 0) Host().SetActive(false);
}

void BoostView::InitBoostView() {
    for (const auto& icon : m_icons) icon->Host().Destroy();
    m_icons.clear();

    for (const auto& boost : CoreManager::User::Player().UserBoosts)
        if (boost->BoostType == CoreManager::User::BoostType::USER_EXP) {
            Add().SetUserBoostIcon(boost->StartDate, boost->EndDate);
            break;
        }

    const auto campaigns = Core::Library<CoreManager::Campaign::CampaignManager>();
    const auto openCampaigns = campaigns->GetOpenCampaigns();
    for (int32_t index = 1; index < std::ssize(Pictures); ++index) { // types begin at 1
        const auto type = static_cast<CampaignType>(index);
        const auto boosts = campaigns->GetCampaignConstants(openCampaigns, type);
        if (boosts.empty()) continue;
        // Always found, as the boosts are those of the open campaigns.
        const auto& campaign = *std::ranges::find(openCampaigns, boosts.front()->CampaignId,
                                                  [](const auto& row) { return row->CampaignId; });
        // A campaign without dates belongs to a weekday, and ends at midnight.
        const bool isForWeekday = campaign->FromDate.empty() && campaign->ToDate.empty();
        const std::string today = Core::ServerTimer::Instance()->ToString("yyyyMMdd");
        Add().SetCampaignBoostIcon(type, isForWeekday ? today + "000000" : campaign->FromDate,
                                   isForWeekday ? today + "235959" : campaign->ToDate);
    }

    m_disposable.Dispose();
    m_disposable = Engine::Timers::Every(this, /*seconds=*/1, [this](int64_t) {
        for (const auto& icon : m_icons) icon->UpdateTimeText();
    });
}

BoostIconHandler& BoostView::Add() {
    Engine::SceneObject& copy = m_icon->Host().Copy(m_icon->Host().Parent());
    m_icons.push_back(copy.GetComponent<BoostIconHandler>());
    return *m_icons.back();
}

} // namespace Gui
