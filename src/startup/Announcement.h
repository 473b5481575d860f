#pragma once

#include "engine/data/Json.h"
#include "engine/net/HttpClient.h"

#include <cstdint>

namespace Gui {

// A small file on the server in which the operators announce maintenance or a new version. If the file
// doesn't exist, there is nothing to announce.
struct Announcement {
    // TimeOut means that the server replied with an error; a missing reply is a NetworkError.
    enum class Outcome { Read, Absent, NetworkError, TimeOut };

    static Announcement Of(const Engine::HttpExchange& exchange);

    Outcome Result;
    int Status;
    Engine::Json Text; // a dictionary if the outcome is Read
};

// Limits the retries of one check. After that, the player sees an error.
class RetryLimit {
public:
    explicit RetryLimit(int32_t attempts = 0) : m_attempts(attempts) {}
    // Counts this failure, and returns whether to retry.
    bool AllowsRetry(const Engine::HttpExchange& failed, int32_t timeout);

private:
    int32_t m_attempts;
    int32_t m_secondsWaited = 0;
};

} // namespace Gui
