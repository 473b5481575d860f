#include "startup/boot/BootView.h"

#include "engine/Guard.h"
#include "engine/Program.h"
#include "framework/FirebaseUtils.h"
#include "network/settings/ExternalSettingsStore.h"
#include "player/AdjustTrackingUtils.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"

namespace Gui {

COMPONENT_TYPE(BootView, Core::GameBaseView, FIELD("failure", m_failure));

void BootView::InitiallizeFromService() {
    StartRoutine(RegisterPluginConfig());
}

Engine::Routine BootView::RegisterPluginConfig() {
    co_await Engine::Seconds(PLUGIN_READ_WAIT_TIME);
    Core::AdjustTrackingUtils::Initialize();
    Core::FirebaseUtils::Instance().Initialize();
    co_await Engine::Seconds(PLUGIN_READ_WAIT_TIME);
    const bool hasSettings = Engine::Guard(this, [this] { PluginConfigInitialized(); });
    if (hasSettings) co_return;

    // Without settings the server is unknown, so the game can't continue.
    m_failure->SetActive(true);
    co_await Engine::Seconds(TimeToRead);
    Engine::Program::Quit("the game's settings can't be read");
}

void BootView::PluginConfigInitialized() {
    Core::Network::ExternalSettingsStore::Instance().CheckForExternalSettings([this] { LoadTitle(); });
}

// Begins with the splash screen, which leads to the title.
void BootView::LoadTitle() {
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::SPLASH, SceneLoadType::Load,
                                           SceneLoadModel::Single);
}

} // namespace Gui
