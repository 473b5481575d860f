#pragma once

#include "framework/GameBaseView.h"

namespace Gui {

// Starts what the game needs of the world outside, reads the settings and opens the splash.
class BootView : public Core::GameBaseView {
    COMPONENT(BootView)
public:
    void InitiallizeFromService();

private:
    static constexpr float PLUGIN_READ_WAIT_TIME = 2;

    Engine::Routine RegisterPluginConfig();
    void PluginConfigInitialized();
    void LoadTitle();
};

} // namespace Gui
