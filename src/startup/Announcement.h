#pragma once

#include "engine/data/Json.h"
#include "engine/net/HttpClient.h"

namespace Gui {

// A small file in which the operators of the game announce something. Without the file nothing is announced.
struct Announcement {
    enum class Outcome { Read, Absent, NetworkError, TimeOut };

    static Announcement Of(const Engine::HttpExchange& exchange);

    Outcome What;
    int Status;
    Engine::Json Text; // a dictionary, when it was read
};

} // namespace Gui
