#pragma once

#include "engine/data/Json.h"
#include "engine/net/HttpClient.h"

#include <cstdint>

namespace Gui {

// A small file in which the operators of the game announce something. Without the file nothing is announced.
struct Announcement {
    enum class Outcome { Read, Absent, NetworkError, TimeOut };

    static Announcement Of(const Engine::HttpExchange& exchange);

    Outcome What;
    int Status;
    Engine::Json Text; // a dictionary, when it was read
};

// How long a server is asked again, in one check, before the player is told.
class Patience {
public:
    explicit Patience(int32_t attempts = 0) : m_attempts(attempts) {}
    // Whether to ask once more after this.
    bool Lasts(const Engine::HttpExchange& failed, int32_t timeout);

private:
    int32_t m_attempts;
    int32_t m_secondsWaited = 0;
};

} // namespace Gui
