#pragma once

#include "framework/BaseBehaviour.h"

namespace Core {

// Receives the events of the application as a whole.
class ApplicationUtils : public BaseBehaviour {
    COMPONENT(ApplicationUtils)
public:
    virtual void OnApplicationPause(bool /*isPaused*/) {}
    virtual void OnApplicationFocus(bool /*hasFocus*/) {}
    virtual void OnApplicationQuit() {}
};

} // namespace Core
