#pragma once

#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "engine/stage/Scenes.h"

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// All loaded scenes, and the order of one frame:
//
//  1. finished loads and replies call back, requested scene changes are carried out
//  2. input
//  3. OnStart of new components, then every OnUpdate
//  4. timers, routines, tweens
//  5. animators, figures, particles; those that appear meanwhile take their first pose
//  6. every OnLateUpdate, then OnStart of components that still wait for it
//  7. destroyed objects are removed
//  8. layout and drawing
//  9. routines that wait for the end of the frame
class Stage {
public:
    static Stage& Current();

    void Step(float seconds);

    // Runs a part of the engine at this moment of every frame. Parts run in the order in which they joined.
    enum class Moment { Results, Input, Timers, Animation, FirstPose, Layout, Drawing, Count };
    void Join(Moment moment, std::function<void()> part);

    Scenes& GetScenes() { return m_scenes; }

    // Finds the only component of that class in all scenes, even if it is hidden; null if there is none.
    template <class T> Ref<T> FindComponent() const;

private:
    friend class Component;
    friend class SceneObject;
    friend class Scenes;
    friend class ProgramWide<Stage>;

    Stage();
    ~Stage();

    void Run(Moment moment);
    void RunStarts();
    template <class Hook> void RunHooks(std::vector<Component*>& components, Hook hook);
    void Remove(Component& component);
    void RemoveDestroyed();

    Scenes m_scenes;
    // Deques, because a running part must not move when another joins
    std::deque<std::function<void()>> m_parts[static_cast<size_t>(Moment::Count)];
    std::vector<Component*> m_starting, m_updating, m_lateUpdating;
    std::vector<Ref<SceneObject>> m_objectsToDestroy;
    std::vector<Ref<Component>> m_componentsToDestroy;
    std::vector<std::unique_ptr<Object>> m_destroyed; // gone, but their code may still be on the stack
};

template <class T> Ref<T> Stage::FindComponent() const {
    for (const Ref<SceneObject>& root : m_scenes.AllRoots())
        if (const Ref<T> found = root->GetComponentBelow<T>(/*withHidden=*/true)) return found;
    return {};
}

} // namespace Engine
