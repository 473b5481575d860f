#pragma once

#include "framework/GameBaseView.h"

namespace Gui {

// Starts the external services, reads the settings and opens the splash screen.
class BootView : public Core::GameBaseView {
    COMPONENT(BootView)
public:
    void InitiallizeFromService();

private:
    static constexpr float PLUGIN_READ_WAIT_TIME = 2;
    static constexpr float TimeToRead = 8;

    Engine::Routine RegisterPluginConfig();
    void PluginConfigInitialized();
    void LoadTitle();

    Engine::Ref<Engine::SceneObject> m_failure; // shown if the settings can't be used
};

} // namespace Gui
