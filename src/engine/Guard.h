#pragma once

#include <string>

namespace Engine {

class Object;

// Logs the exception in flight with the path of the object it came from. Call it in a catch block.
void LogException(const Object* from);

// Runs a step and logs any exception, so that a failure ends only this step, not the game. False on failure.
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
