#pragma once

#include "engine/Object.h"
#include "engine/Ref.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class SceneObject;

// A loaded scene: a name and its root objects.
class Scene {
public:
    explicit Scene(std::string name) : m_name(std::move(name)) {}

    const std::string& Name() const { return m_name; }
    const std::vector<SceneObject*>& Roots() const { return m_roots; }
    SceneObject& AddRoot(std::string name);

    // Objects made after this call run no hooks until the scene is activated.
    void DeferHooks() { m_isActivated = false; }
    ~Scene();
    Ref<SceneObject> Find(std::string_view path) const; // from a root on, hidden ones included

private:
    friend class SceneObject;
    friend class Scenes;

    std::string m_name;
    std::vector<SceneObject*> m_roots;
    bool m_isActivated = true; // false while its objects are being made: their hooks wait
};

// A scene load or unload in progress. It stays valid for as long as it is kept.
class SceneOperation {
public:
    bool IsDone() const { return m_isDone; }
    float Progress() const { return m_progress; }

    // While this is false, the load pauses at progress 0.9, before the scene's objects are made.
    void SetActivationAllowed(bool isAllowed) { m_isActivationAllowed = isAllowed; }

private:
    friend class Scenes;
    bool m_isDone = false;
    bool m_isActivationAllowed = true;
    bool m_isRead = true;
    float m_progress = 0;
};

enum class SceneLoadMode { Single, Additional };

// Loads and unloads scenes, and knows which ones are loaded.
class Scenes {
public:
    using Operation = std::shared_ptr<SceneOperation>;

    Scenes();
    ~Scenes();

    // Makes a scene's objects.
    using Maker = std::function<void(Scene& scene)>;
    // Returns the Maker for the scene of that name, or an empty one. Set by the code that reads scene files.
    using Builder = std::function<Maker(const std::string& name)>;
    void SetBuilder(Builder builder) { m_builder = std::move(builder); }
    // Reads a scene's data in the background before it is loaded, and calls back even if that fails.
    using Reader = std::function<void(const std::string& name, std::function<void()> read)>;
    void SetReader(Reader reader) { m_reader = std::move(reader); }
    bool Exists(const std::string& name) const; // whether it could be loaded

    // Loads the scene at the start of the next frame, or of a later one when loading in the background. A
    // single scene replaces all others, and cancels everything requested before it. If there is no such
    // scene, that is logged and nothing else changes.
    Operation Load(const std::string& name, SceneLoadMode mode = SceneLoadMode::Single);
    Operation LoadInBackground(const std::string& name, SceneLoadMode mode = SceneLoadMode::Single);

    // Returns null and logs an error when the scene is not loaded or is already being unloaded.
    Operation Unload(const std::string& name);

    bool IsLoaded(std::string_view name) const;
    std::vector<std::string> LoadedNames() const; // in load order
    std::string ActiveName() const;
    void SetActive(std::string_view name);
    Scene& Active();                         // where new root objects go
    Scene& Get(std::string_view name) const; // throws when it is not loaded

    // Moves the object to a permanent scene that survives single loads.
    void KeepForever(SceneObject& root);

    std::vector<Ref<SceneObject>> AllRoots() const;

private:
    friend class SceneObject;
    friend class Stage;

    struct Pending {
        Operation State;
        std::string Name;
        SceneLoadMode Mode;
        bool IsLoad;
        int FramesLeft;
        int Order; // in which it was requested
    };

    Operation Order(const std::string& name, SceneLoadMode mode, bool isLoad, int framesLeft);
    void CarryOut();
    void CarryOutLoad(const Pending& load);
    void End(Scene& scene);
    void EndAll();
    Scene* FindLoaded(std::string_view name) const;

    Builder m_builder;
    Reader m_reader; // may be empty
    std::vector<std::unique_ptr<Scene>> m_scenes;
    std::vector<std::unique_ptr<Scene>> m_ended; // kept until the frame ends: their objects refer to them
    Scene m_permanent{"(lasting)"};
    Scene* m_active = nullptr;
    std::vector<Pending> m_pending;
    int m_orders = 0;
};

} // namespace Engine
