#include "features/notification/LocalNotificationHelper.h"

#include "engine/Log.h"
#include "engine/Program.h"
#include "engine/ProgramWide.h"
#include "engine/platform/Platform.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/expedition/records/ExpeditionMasterModel.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/quest/QuestManager.h"
#include "features/raid/RaidManager.h"
#include "features/town/TownCollectGoldUtil.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/StaminaUtils.h"
#include "player/UserManager.h"
#include "texts/NotificationMessages.h"

#include <set>

namespace LocalNotification {

namespace Texts = Gui::MessageConstants;
using Core::ServerTimer;
using CoreManager::Quest::StaminaUtils;
using CoreManager::User::Player;
using Type = LocalNotificationType;

namespace {

constexpr int32_t DaysUntilComeback = 15;
constexpr double SecondsPerDay = 86400;
constexpr int64_t MillisecondsPerSecond = 1000;

bool& IsInitialized() {
    static Engine::ProgramWide<bool> s_isInitialized;
    return s_isInitialized.Get();
}

double SecondsUntil(const std::string& date) {
    return ServerTimer::Instance()->GetRestTime(/*from=*/"", date).TotalSeconds();
}

// Collects notifications. What lies in the past is left out.
class Reservations {
public:
    std::vector<LocalNotificationModel> Take() { return std::move(m_notices); }

    void AddIn(double seconds, Type type, std::string message, std::string id = {}) {
        if (seconds > 0)
            m_notices.push_back({type, id.empty() ? NameOf(type) : std::move(id), std::move(message),
                                 Engine::Clock::DeviceMilliseconds() + Milliseconds(seconds)});
    }
    // For something that lasts only so long; the notification expires with it.
    void AddPeriod(double secondsUntilStart, double duration, Type type, std::string message,
                   std::string id) {
        AddIn(secondsUntilStart, type, std::move(message), std::move(id));
        if (secondsUntilStart > 0)
            m_notices.back().EndTime = m_notices.back().FireTime + Milliseconds(duration);
    }
    // For a date of the server's clock.
    void AddAt(const std::string& date, Type type, std::string message, int32_t id) {
        if (!date.empty()) AddIn(SecondsUntil(date), type, std::move(message), std::to_string(id));
    }

private:
    static int64_t Milliseconds(double seconds) { return static_cast<int64_t>(seconds * 1000); }

    std::vector<LocalNotificationModel> m_notices;
};

void AddStamina(Reservations& notices) {
    const CoreManager::User::UserInfoModel& user = *Player().UserInfo;
    notices.AddIn(StaminaUtils::GetRemainTimeToAll(user.Stamina(), user.MaxStamina(), user.RemainSec(),
                                                   user.StaminaPerRecoveryTime()),
                  Type::StaminaMax, Texts::NotificationStaminaMax);
}

// Only if they can still be spent: the event for them hasn't ended by then.
void AddBattlePoints(Reservations& notices) {
    const CoreManager::User::UserInfoModel& user = *Player().UserInfo;
    const auto event = Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>()->GetPlayerBattleData(
        CoreManager::PlayerBattle::PlayerBattleType::LIMITED_EVENT);
    if (!event) return;
    const bool isRanked = event->IsRanked();
    const double seconds =
        isRanked
            ? StaminaUtils::GetRemainTimeToAll(user.PlayerRankBattlePoint(), user.MaxPlayerRankBattlePoint(),
                                               user.PlayerRankBattleRemainSec(),
                                               user.PlayerRankBattlePointPerRecoveryTime())
            : StaminaUtils::GetRemainTimeToAll(user.PlayerBattlePoint(), user.MaxPlayerBattlePoint(),
                                               user.PlayerBattleRemainSec(),
                                               user.PlayerBattlePointPerRecoveryTime());
    const bool isInTime = event->ToDate.empty() || seconds < SecondsUntil(event->ToDate);
    if (!isInTime) return;
    if (isRanked)
        notices.AddIn(seconds, Type::RPMax, Texts::NotificationRPMax);
    else
        notices.AddIn(seconds, Type::BPMax, Texts::NotificationBPMax);
}

// Only if there will be a boss to spend the points on.
void AddRaidPoints(Reservations& notices) {
    const CoreManager::User::UserInfoModel& user = *Player().UserInfo;
    const double seconds = StaminaUtils::GetRemainTimeToAll(
        user.RaidPoint(), user.MaxRaidPoint(), user.RaidRemainSec(), user.RaidPointPerRecoveryTime());
    if (Core::Library<CoreManager::Raid::RaidManager>()->IsRaidBossAppearing(
            ServerTimer::Instance()->GetServerTimeNow().AddSeconds(seconds)))
        notices.AddIn(seconds, Type::CPMax, Texts::NotificationCPMax);
}

void AddEquipmentInProduction(Reservations& notices) {
    for (const auto& piece : Player().UserCreatingEquipments)
        if (const auto equipment =
                Core::Library<CoreManager::Equipment::EquipmentManager>()->GetRecipeEquipmentMainMaster(
                    piece->MasterId))
            notices.AddAt(piece->CreateCompleteDate, Type::EquipmentCreate,
                          Engine::Format(Texts::NotificationEquipmentDevelop, equipment->EquipmentName),
                          equipment->EquipmentId);
}

void AddExpeditions(Reservations& notices) {
    for (const auto& expedition : Player().UserExpeditions)
        if (expedition->MainMaster)
            notices.AddAt(expedition->EndDate, Type::ExpeditionFinish,
                          Engine::Format(Texts::NotificationExpedition, expedition->MainMaster->Title),
                          expedition->MainMaster->ExpeditionId);
}

// Only while the town still produces gold: it stops when its stock is full.
void AddTownGold(Reservations& notices) {
    const auto town = Core::Library<CoreManager::Town::TownManager>();
    const std::string& collected = Player().UserInfo->LastTownCollectGoldDate;
    const int32_t amount = town->GetProduceAmount(), stock = town->GetProduceStock();
    if (!collected.empty() && amount > 0 && town->GetCollectableGold() < stock)
        notices.AddIn(CoreManager::Town::TownCollectGoldUtil::GetRemainTimeToAll(amount, stock, collected),
                      Type::CollectGoldMax, Texts::NotificationCollectGoldMax);
}

// Adds each opening time of today and tomorrow once.
void AddLimitedQuests(Reservations& notices) {
    const auto areas = Core::Library<CoreManager::Quest::QuestManager>()->GetValidQuestAreas(
        Core::QuestCategory::TimeLimit, Core::QuestDifficulty::Normal);
    const Engine::DateTime now = ServerTimer::Instance()->GetServerTimeNow();
    std::set<std::string> starts;
    for (const auto& area : areas) {
        const auto start = Engine::DateTime::TryParse(area->StartTimeAt, "HHmmss");
        if (!start || !starts.insert(area->StartTimeAt).second) continue;
        const auto end = Engine::DateTime::TryParse(area->EndTimeAt, "HHmmss");
        double duration = end ? (end->TimeOfDay() - start->TimeOfDay()).TotalSeconds() : 0;
        if (duration <= 0) duration += SecondsPerDay; // it ends on the next day
        const Engine::DateTime today = now.Date() + start->TimeOfDay();
        for (const Engine::DateTime opening : {today, today.AddSeconds(SecondsPerDay)})
            notices.AddPeriod((opening - now).TotalSeconds(), duration, Type::LimitedQuestStart,
                              Texts::NotificationLimitQuest, /*id=*/Engine::Format("{0}", opening));
    }
}

} // namespace

std::string LocalNotificationModel::ToString() const {
    return Engine::Format("{0}, Id:{1}, Msg:{2}, {3}", NameOf(Type), Id, Message,
                          Engine::DateTime::DeviceTimeOfUnix(FireTime / 1000));
}

void LocalNotificationHelper::Initialize() {
    const bool wasInitialized = std::exchange(IsInitialized(), true);
    if (wasInitialized) return;
    // The device only notifies while the game is paused: otherwise the player sees everything in the game.
    // The listener belongs to the server timer, which exists until the program ends.
    Engine::Program::GetEvents().Paused.Add(
        ServerTimer::Instance(), [](bool isPaused) { isPaused ? RegisterAll() : UnregisterAll(); });
    NotificationSettingsModel settings = NotificationSettingsModel::GetSettings();
    Engine::Log::Debug("notification settings: " + settings.ToJson());
    // Ranked battles use the same settings as the others.
    for (const auto time : {LocalNotificationTime::Morning, LocalNotificationTime::Afternoon,
                            LocalNotificationTime::Evening, LocalNotificationTime::Midnight})
        settings.Set(Type::RPMax, time, settings.IsOn(Type::BPMax, time));
    settings.Set(Type::RPMax, settings.IsOn(Type::BPMax));
    settings.SaveSettings();
}

std::vector<LocalNotificationModel> LocalNotificationHelper::GetReservations() {
    Reservations notices;
    AddStamina(notices);
    AddBattlePoints(notices);
    AddRaidPoints(notices);
    AddEquipmentInProduction(notices);
    AddExpeditions(notices);
    AddTownGold(notices);
    AddLimitedQuests(notices);
    // Counted from the last login, like the server's comeback bonus.
    const int64_t login = Core::Library<CoreManager::User::UserManager>()->LastLogin();
    const double sinceLogin =
        static_cast<double>(Engine::Clock::DeviceMilliseconds() - login) / MillisecondsPerSecond;
    notices.AddIn(DaysUntilComeback * SecondsPerDay - sinceLogin, Type::Comeback,
                  Texts::NotificationComeback);
    return notices.Take();
}

void LocalNotificationHelper::RegisterAll() {
    if (!IsInitialized() || !Player().UserInfo) return;
    UnregisterAll();
    for (const LocalNotificationModel& notice : GetReservations()) {
        Engine::Log::Debug("add notification " + notice.ToString());
        if (!IsWanted(notice)) continue;
        Engine::Platform::Current().ScheduleNotification(notice.Message, notice.FireTime, notice.EndTime);
        Engine::Log::Debug("register to device: " + notice.ToString());
    }
}

void LocalNotificationHelper::UnregisterAll() {
    Engine::Log::Debug("cancel all notifications");
    Engine::Platform::Current().CancelNotifications();
}

bool LocalNotificationHelper::IsWanted(const LocalNotificationModel& notice) {
    return notice.Type == Type::Comeback ||
           NotificationSettingsModel::GetSettings().IsOn(notice.Type, GetNotificationTime(notice.FireTime));
}

LocalNotificationTime LocalNotificationHelper::GetNotificationTime(int64_t fireTime) {
    const int32_t hour = Engine::DateTime::DeviceTimeOfUnix(fireTime / MillisecondsPerSecond).Hour();
    if (hour < 8 || hour >= 23) return LocalNotificationTime::Midnight;
    if (hour < 12) return LocalNotificationTime::Morning;
    if (hour < 18) return LocalNotificationTime::Afternoon;
    return LocalNotificationTime::Evening;
}

} // namespace LocalNotification
