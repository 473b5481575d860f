#include "startup/Announcement.h"

#include "startup/GameSetting.h"

namespace Gui {

Announcement Announcement::Of(const Engine::HttpExchange& exchange) {
    const int status = exchange.Status();
    if (status == 404) return {Outcome::Absent, status, /*Text=*/{}};
    // The server is there but can't answer, so the player sees the message for a time-out.
    if (status >= 400) return {Outcome::TimeOut, status, /*Text=*/{}};
    if (!exchange.Error().empty()) return {Outcome::NetworkError, status, /*Text=*/{}};

    const Engine::Json text = Engine::Json::Parse(exchange.Text());
    const bool isReadable = text.GetKind() == Engine::Json::Kind::Dictionary;
    return {isReadable ? Outcome::Read : Outcome::NetworkError, status, text};
}

bool RetryLimit::AllowsRetry(const Engine::HttpExchange& failed, int32_t timeout) {
    if (failed.IsTimedOut()) m_secondsWaited += timeout; // other failures come at once
    const bool hasAttemptsLeft = m_attempts > 0;
    --m_attempts;
    return hasAttemptsLeft && m_secondsWaited < GameSetting::MaxSilence;
}

} // namespace Gui
