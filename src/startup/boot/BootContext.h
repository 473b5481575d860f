#pragma once

#include "framework/RootBaseContext.h"

namespace Gui {

// The application's root. It comes with the first scene and stays to the end, so that routines which outlive
// their own scene can run on it.
class BootContext : public Core::RootBaseContext<BootContext> {
    COMPONENT(BootContext)
public:
    void Init() override;
    void StartCommand() override;

    void SetFrameRate() const; // the usual one; the download runs at a higher one

    void OnApplicationQuit() override;

private:
    bool IsRunInBackground = false;
};

} // namespace Gui
