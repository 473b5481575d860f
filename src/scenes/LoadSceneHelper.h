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

// The one way from scene to scene. A scene that is there already is ended first and loaded anew.
//
//     LoadSceneHelper::Instance()->LoadSceneWithLoading(LoadSceneConst::QUEST, SceneLoadModel::Additive);
//
// The loading window stays until the new screen closes it. Screens lead back as well: see Screens.h.
class LoadSceneHelper : public Core::SimpleSingleTone<LoadSceneHelper> {
    COMPONENT(LoadSceneHelper)
public:
    // Called when the scene is there. What takes several frames goes on as a routine of this object: the
    // caller's may have gone with its scene.
    using Callback = std::function<void()>;
    using TipsParam = CoreManager::Tips::TipsParam;

    void LoadScene(const std::string& sceneName, SceneLoadType loadType, SceneLoadModel loadModel,
                   Callback callback = {});

    // The same below the loading window, once that is fully shown.
    void LoadSceneWithLoading(const std::string& sceneName, SceneLoadModel loadModel,
                              Callback onActiveWindow = {}, Callback onLoad = {});
    void LoadSceneWithLoading(const std::string& sceneName, SceneLoadType loadType, SceneLoadModel loadModel,
                              Callback onLoad = {});
    void LoadSceneWithLoading(const std::string& sceneName, SceneLoadModel loadModel, TipsParam tipsParam,
                              Callback onLoad = {});

    static void TellUnavailable(); // and the player goes on

    // The game forgets the player and begins anew.
    static void ReturnToTitle(Callback callback = {});

    // Calls back at once; IsUnloadComplete tells when they are gone. Of a list, names that are not loaded are
    // left out.
    void UnloadScene(const std::string& sceneName, const Callback& callback = {});
    void UnloadScene(const std::vector<std::string>& sceneNames, const Callback& callback = {});
    bool IsUnloadComplete() const;

    bool Exists(const std::string& sceneName) const;     // could be loaded
    bool IsValidScene(std::string_view sceneName) const; // is loaded
    bool IsCurrentScene(std::string_view sceneName) const;
    std::string GetCurrentScenename() const;

    // The scene that is being loaded in the background; empty when there is none.
    std::string loadTargetSceneName;

    // By scene, the one that it was opened from. The menu bar is none.
    std::map<std::string, std::string> openers;

    // These appear over a screen and leave its menu bar as it is.
    static bool IsIgnoreCloseMenuScene(std::string_view sceneName);

private:
    struct Leaving {
        std::string Name;
        Engine::Scenes::Operation Operation;
    };

    static Engine::Routine LoadSceneStart(Engine::Ref<LoadSceneHelper> self, std::string sceneName,
                                          SceneLoadType loadType, SceneLoadModel loadModel,
                                          Callback callback);
    void StayHere(const std::string& sceneName); // it did not come
    void UpdateMenu(const std::string& sceneName) const;
    void LoadBehindWindow(const std::string& sceneName, SceneLoadType loadType, SceneLoadModel loadModel,
                          TipsParam tipsParam, Callback onActiveWindow, Callback onLoad);
    static void SendCrashlyticsLog(const std::string& sceneName);
    Engine::Scenes::Operation BeginUnload(const std::string& sceneName); // empty when that is refused

    std::vector<Engine::Scenes::Operation> asyncOpUnload; // of the last UnloadScene
    std::vector<Leaving> m_leaving;                       // all scenes on their way out
    std::string m_ending;  // the title or the maintenance screen: nobody overtakes the way there
    int m_singleLoads = 0; // what was begun before the last of them has nothing left to stand beside
};

} // namespace Gui
