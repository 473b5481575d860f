#pragma once

#include "engine/stage/Scenes.h"
#include "features/tips/records/TipsParam.h"
#include "framework/SimpleSingleTone.h"
#include "scenes/MoveScenePoint.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Gui {

enum class SceneLoadType { Load, LoadAsync };
enum class SceneLoadModel { Single, Additive }; // in place of all loaded scenes, or beside them

// Loads and unloads scenes. A scene that is already loaded is unloaded first and then loaded again.
//
//     LoadSceneHelper::Instance()->LoadSceneWithLoading(LoadSceneConst::QUEST, SceneLoadModel::Additive);
//
// The loading window stays until the new screen closes it. To open a screen that leads back to the current
// one, use Screens.h instead.
class LoadSceneHelper : public Core::SimpleSingleTone<LoadSceneHelper> {
    COMPONENT(LoadSceneHelper)
public:
    // Runs once the scene is loaded. By then, the caller's own scene may be gone.
    using Callback = std::function<void()>;
    using TipsParam = CoreManager::Tips::TipsParam;

    void LoadScene(const std::string& sceneName, SceneLoadType loadType, SceneLoadModel loadModel,
                   Callback callback = {});

    // Open the loading window first, and load the scene once the window covers the screen.
    void LoadSceneWithLoading(const std::string& sceneName, SceneLoadModel loadModel,
                              Callback onActiveWindow = {}, Callback onLoad = {});
    void LoadSceneWithLoading(const std::string& sceneName, SceneLoadType loadType, SceneLoadModel loadModel,
                              Callback onLoad = {});
    void LoadSceneWithLoading(const std::string& sceneName, SceneLoadModel loadModel, TipsParam tipsParam,
                              Callback onLoad = {});

    // Closes the loading window and tells the player that the feature is unavailable.
    static void ShowUnavailable();

    // Goes back to the title, where the game starts over.
    static void ReturnToTitle(Callback callback = {});

    // Call back immediately; IsUnloadComplete tells when the scenes are gone. In a list, scenes that aren't
    // loaded are skipped.
    void UnloadScene(const std::string& sceneName, const Callback& callback = {});
    void UnloadScene(const std::vector<std::string>& sceneNames, const Callback& callback = {});
    bool IsUnloadComplete() const;

    bool Exists(const std::string& sceneName) const;     // can be loaded
    bool IsValidScene(std::string_view sceneName) const; // is loaded
    bool IsCurrentScene(std::string_view sceneName) const;
    std::string GetCurrentScenename() const;

    // The scene that is being loaded in the background; empty when there is none.
    std::string loadTargetSceneName;

    // For each scene, the one it was opened from. Scenes opened from the menu bar have no entry.
    std::map<std::string, std::string> openers;

    // Whether a scene appears on top of a screen without changing the menu bar.
    static bool IsIgnoreCloseMenuScene(std::string_view sceneName);

private:
    struct Leaving {
        std::string Name;
        Engine::Scenes::Operation Operation;
    };

    static Engine::Routine LoadSceneStart(Engine::Ref<LoadSceneHelper> self, std::string sceneName,
                                          SceneLoadType loadType, SceneLoadModel loadModel,
                                          Callback callback);
    void ReturnToOpener(const std::string& sceneName); // after it failed to load
    void UpdateMenu(const std::string& sceneName) const;
    void LoadBehindWindow(const std::string& sceneName, SceneLoadType loadType, SceneLoadModel loadModel,
                          TipsParam tipsParam, Callback onActiveWindow, Callback onLoad);
    static void SendCrashlyticsLog(const std::string& sceneName);
    Engine::Scenes::Operation BeginUnload(const std::string& sceneName); // null if refused

    std::vector<Engine::Scenes::Operation> asyncOpUnload; // of the last UnloadScene
    std::vector<Leaving> m_leaving;                       // all scenes being unloaded
    std::string m_exitScene; // the title or maintenance scene while it loads; it blocks all but the title
    int m_singleLoads = 0;   // counts Single loads; each cancels the loads begun before it
};

} // namespace Gui
