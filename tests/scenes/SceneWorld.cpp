#include "tests/scenes/SceneWorld.h"

#include "Places.h"
#include "tests/play/BuiltBundles.h"

namespace Play {

COMPONENT_TYPE(StaysLoaded, Engine::Component);
COMPONENT_TYPE(ScreenForTests, Core::BaseBehaviour);
COMPONENT_TYPE(HomeForTests, Core::BaseBehaviour);

SceneWorld::SceneWorld(Engine::Window::Format format)
    : Player(
          {.FirstScene = "Lasting", .Format = format, .Scenes = VELMORA_SOURCE_DIR "/tests/startup/scenes"}) {
    BuiltBundles::Use();
    WaitForScene("Lasting");
    Gui::LoadSceneHelper::Instance()->LoadScene("Home", Gui::SceneLoadType::Load,
                                                Gui::SceneLoadModel::Single);
    WaitForScene("Home");
    Wait(0.5f); // until the menu bar has opened
}

} // namespace Play
