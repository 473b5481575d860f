#include "features/town/TownCollectGoldUtil.h"

#include "engine/text/Format.h"
#include "framework/IntegerUtils.h"
#include "framework/ServerTimer.h"
#include "texts/TownMessages.h"

#include <optional>

namespace CoreManager::Town {

namespace Texts = Gui::MessageConstants;
namespace {

std::optional<Engine::TimeSpan> Since(const std::string& date) {
    const auto then = Engine::DateTime::TryParse(date, Core::ServerTimer::DefaultDateFormat);
    if (!then) return {};
    return Core::ServerTimer::Instance()->GetServerTimeNow() - *then;
}

std::string HoursAndMinutes(int32_t seconds) {
    return Engine::Format("{0:0}:{1:00}", seconds / 3600, seconds / 60 % 60);
}

} // namespace

int32_t TownCollectGoldUtil::GetRestSeconds(const std::string& date) {
    return Core::IntegerUtils::Truncate(Since(date).value_or(Engine::TimeSpan()).TotalSeconds());
}

int32_t TownCollectGoldUtil::GetRestHours(const std::string& date) {
    return Core::IntegerUtils::Truncate(Since(date).value_or(Engine::TimeSpan()).TotalHours());
}

int32_t TownCollectGoldUtil::GetCollectableGoldByFacility(int32_t amount, const std::string& date) {
    return Core::IntegerUtils::Truncate(static_cast<double>(amount) * GetRestHours(date));
}

int32_t TownCollectGoldUtil::GetRemainReceivableTime(const std::string& date) {
    return COLLECT_GOLD_RECEIVABLE_TIME - GetRestSeconds(date);
}

int32_t TownCollectGoldUtil::GetRemainTimeToAll(int32_t amount, int32_t stock, const std::string& date) {
    if (stock <= 0 || amount <= 0) return 0;
    const int64_t hours = (int64_t{stock} + amount - 1) / amount; // rounded up
    return Core::IntegerUtils::Truncate(static_cast<double>(hours * 3600 - GetRestSeconds(date)));
}

std::string TownCollectGoldUtil::GetRemainReceivableTimeFormat(const std::string& date, int32_t collectable,
                                                               int32_t stock) {
    if (stock < 1 || !Since(date)) return Texts::CollectGoldStockUnAvailableMessage;
    if (collectable >= stock) return Texts::CollectGoldStockMaxMessage;
    const int32_t elapsed = GetRestSeconds(date);
    const int32_t untilFullHour = COLLECT_GOLD_RECEIVABLE_TIME - elapsed % COLLECT_GOLD_RECEIVABLE_TIME;
    return Engine::Format(Texts::CollectGoldNextProduceMessage, HoursAndMinutes(untilFullHour));
}

std::string TownCollectGoldUtil::GetRemainReceivableTimeShortFormat(const std::string& date,
                                                                    int32_t collectable, int32_t stock) {
    if (stock < 1 || !Since(date)) return Texts::CollectGoldStockUnAvailableMessage;
    if (collectable >= stock) return Texts::CollectGoldStockMaxShortMessage;
    const int32_t untilFirstHour = GetRemainReceivableTime(date);
    return untilFirstHour < 0
               ? Texts::CollectGoldAvailableShortMessage
               : Engine::Format(Texts::CollectGoldProduceShortMessage, HoursAndMinutes(untilFirstHour));
}

} // namespace CoreManager::Town
