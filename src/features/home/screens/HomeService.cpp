#include "features/home/screens/HomeService.h"

#include "engine/text/Format.h"
#include "features/tips/TipsManager.h"
#include "features/town/TownManager.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/TownMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

using Core::EasySaveKeyConst;
using Core::EasySaveUtils;
using Core::ServerTimer;
using CoreManager::Town::TownManager;

namespace {

// This year's name of the event in the save; empty for days without a greeting.
std::string NameOf(LocalEventType eventType) {
    const std::string year = ServerTimer::Instance()->ToString("yyyy");
    switch (eventType) {
    case LocalEventType::NewYear:
        return "NewYear" + year;
    case LocalEventType::OneMillion:
        return "OneMillion" + year;
    case LocalEventType::Valentine:
        return "Valentine" + year;
    default:
        return "";
    }
}

} // namespace

// Until the reply, only a return to the title can close home, and then the reply is ignored.
void HomeService::LoadInitData(Callback callback) {
    Core::Library<TownManager>()->GetUserTownData([this, callback = std::move(callback)] {
        LoadFlags();
        callback();
    });
}

void HomeService::LoadFlags() {
    LoadFirstInfoFlag();
    m_landingPlayed = EasySaveUtils::LoadList<std::string>(EasySaveKeyConst::ES_LandingPlayed)
                          .value_or(std::vector<std::string>());
    m_homeTipsWatched = EasySaveUtils::LoadData(EasySaveKeyConst::ES_HomeTipsWatched).value_or("");
    m_chat.Load();
}

void HomeService::FinishTodayInformationChecked() const {
    if (m_lastCheckedTimeIsToday) return;
    EasySaveUtils::SaveData(ServerTimer::Instance()->ToString(),
                            EasySaveKeyConst::ES_FirstInformationViewByDay);
}

void HomeService::LoadFirstInfoFlag() {
    const std::string day =
        EasySaveUtils::LoadData(EasySaveKeyConst::ES_FirstInformationViewByDay).value_or("");
    m_lastCheckedTimeIsToday = !day.empty() && ServerTimer::Instance()->IsToday(day);
}

bool HomeService::CheckLandingPlayedFlag(LocalEventType eventType) const {
    const std::string name = NameOf(eventType);
    return name.empty() || std::ranges::find(m_landingPlayed, name) != m_landingPlayed.end();
}

void HomeService::SaveLandingPlayed(LocalEventType eventType) {
    m_landingPlayed.push_back(NameOf(eventType));
    EasySaveUtils::SaveData(m_landingPlayed, EasySaveKeyConst::ES_LandingPlayed);
}

void HomeService::SaveHomeTipsWatched(const std::string& fromDate) {
    m_homeTipsWatched = fromDate;
    EasySaveUtils::SaveData(fromDate, EasySaveKeyConst::ES_HomeTipsWatched);
}

void HomeService::MarkNoticesAsSeen() {
    using namespace CoreManager::Tips;
    FinishTodayInformationChecked();
    if (const auto hints = Core::Library<TipsManager>()->GetMainMasterModel(TipsType::HOME))
        SaveHomeTipsWatched(hints->FromDate);
}

void HomeService::GetCollectGold(Callback callback) {
    const auto showResult = [callback](int32_t, const auto* result) {
        if (!result) // it failed, and the player hasn't been told yet
            return AlertPopupManager::Show(MessageConstants::ErrMsg_ConnectError,
                                           {.Button = MessageConstants::Button_Close, .Then = callback});
        if (result->AddGold > 0)
            AlertPopupManager::Show(
                Engine::Format(MessageConstants::CollectGoldResultConfirmMessage, result->AddGold),
                {.Title = MessageConstants::CollectGoldResultConfirmTitle,
                 .Button = MessageConstants::Button_Close});
        callback();
    };
    Core::Library<TownManager>()->CollectGold(showResult, /*failure=*/callback);
}

namespace {

template <class Record> auto CallUnlessExpired(std::function<void(const Engine::Ptr<Record>&)> callback) {
    return [callback = std::move(callback)](const Engine::Ptr<Record>& record) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (record) return callback(record);
        AlertPopupManager::Show(MessageConstants::ErrMsg_AdvertisingExpired);
    };
}

} // namespace

void HomeService::RequestGetHomeAdRewardData(AdvertisingManager::DataCallback callback) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<AdvertisingManager>()->GetHomeData(CallUnlessExpired(std::move(callback)));
}

void HomeService::RequestGetWatchReward(int32_t masterId, AdvertisingManager::RewardCallback callback) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<AdvertisingManager>()->GetWatchReward(masterId, CallUnlessExpired(std::move(callback)));
}

} // namespace Gui
