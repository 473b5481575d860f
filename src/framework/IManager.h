#pragma once

#include "engine/Object.h"

namespace Core {

// The interface through which start-up controls every manager.
class IManager : public Engine::Object {
public:
    virtual bool IsInitialized() const = 0; // true once it has begun to load its master data
    virtual void SetIsInitialized(bool isInitialized) = 0;
    virtual bool IsReceivedMasterData() const = 0;
    virtual bool IsReceivedUserData() const = 0;
    virtual bool IsCompleteTutorial() const = 0;

    virtual void ClearMaster() = 0;
    virtual void Initialize() = 0;
    virtual void Pause() = 0;
    virtual void Resume() = 0;
    virtual void Quit() = 0;
    virtual void LoadUserData() = 0;
};

} // namespace Core
