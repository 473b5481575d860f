#include "startup/boot/BootContext.h"

#include "engine/Program.h"
#include "startup/ApplicationManager.h"
#include "startup/boot/BootView.h"

namespace Gui {

COMPONENT_TYPE(BootContext, Core::ApplicationUtils, FIELD("runsInBackground", IsRunInBackground),
               CHILD_PATH("View"));

void BootContext::Init() {
    SetFrameRate();
    Engine::Stage::Current().GetScenes().KeepForever(Host());
    Engine::Program::SetRunsInBackground(IsRunInBackground);
    Engine::Program::Events& events = Engine::Program::GetEvents();
    events.Paused.Add(this, [this](bool isPaused) { OnApplicationPause(isPaused); });
    events.Focused.Add(this, [this](bool hasFocus) { OnApplicationFocus(hasFocus); });
    events.Ending.Add(this, [this] { OnApplicationQuit(); });
}

void BootContext::StartCommand() {
    Host().GetComponentBelow<BootView>()->InitiallizeFromService();
}

void BootContext::SetFrameRate() const {
    constexpr int NormalFrameRate = 45;
    Engine::Program::SetTargetRate(NormalFrameRate);
}

void BootContext::OnApplicationQuit() {
    ApplicationManager::Instance()->ClearAndQuitManager();
}

} // namespace Gui
