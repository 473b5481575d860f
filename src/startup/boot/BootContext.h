#pragma once

#include "framework/RootBaseContext.h"

namespace Gui {

// The application's root object. It is created with the first scene and never unloaded, so routines that
// outlive their own scene can run on it.
class BootContext : public Core::RootBaseContext<BootContext> {
    COMPONENT(BootContext)
public:
    void Init() override;
    void StartCommand() override;

    void SetFrameRate() const; // the normal one; the download uses a higher one

    void OnApplicationQuit() override;

private:
    bool IsRunInBackground = false;
};

} // namespace Gui
