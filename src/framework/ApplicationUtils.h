#pragma once

#include "framework/BaseBehaviour.h"

namespace Core {

// Hears what happens to the whole program.
class ApplicationUtils : public BaseBehaviour {
    COMPONENT(ApplicationUtils)
public:
    virtual void OnApplicationPause(bool /*isPaused*/) {}
    virtual void OnApplicationFocus(bool /*hasFocus*/) {}
    virtual void OnApplicationQuit() {}
};

} // namespace Core
