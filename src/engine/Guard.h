#pragma once

#include <string>

namespace Engine {

class Object;

// Logs the exception in flight with the path of the object it came from. Call it in a catch block.
void LogException(const Object* from);

// A failure ends one step, not the game: what the step throws is logged, and the caller goes on.
template <class Step> bool Guard(const Object* from, Step&& step) {
    try {
        step();
        return true;
    } catch (...) {
        LogException(from);
        return false;
    }
}

} // namespace Engine
