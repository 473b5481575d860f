#pragma once

#include "engine/Math.h"
#include "engine/stage/Component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Scene;
class Stage;

// A node of the scene tree: a name, a place, children in drawing order, and the components that make it do
// something. Every scene object is also a rectangle that can be anchored to its parent's edges.
class SceneObject final : public Object {
public:
    // Under a parent, or as a root of the active scene.
    static SceneObject& Make(std::string name, Ref<SceneObject> parent = {});
    ~SceneObject() override;

    const std::string& Name() const { return m_name; }
    void SetName(std::string name) { m_name = std::move(name); }
    std::string Path() const; // from the scene's root, for logs
    const std::string& Tag() const { return m_tag; }
    void SetTag(std::string tag) { m_tag = std::move(tag); }
    const std::string& Layer() const { return m_layer; } // which cameras draw it
    void SetLayer(std::string_view layer, bool withChildren = false);
    Scene& GetScene() const { return *m_scene; }

    // Showing and hiding. An object is active in the tree when it and all its ancestors are switched on.
    bool IsActiveSelf() const { return m_isActiveSelf; }
    bool IsActive() const { return m_isActive; }
    void SetActive(bool active);

    // The tree.
    Ref<SceneObject> Parent() const { return m_parent; }
    void SetParent(Ref<SceneObject> parent, bool keepWorldPlace = false);
    size_t ChildCount() const { return m_children.size(); }
    SceneObject& Child(size_t index) const; // throws outside the list
    const std::vector<SceneObject*>& Children() const { return m_children; }
    void SetSiblingIndex(size_t index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(AsLast); }

    // Finds the first child of that name, or a descendant by its path "a/b/c", hidden ones included. Returns
    // null if there is none.
    Ref<SceneObject> Find(std::string_view path) const;

    // Components. T may be a base class or an interface.
    template <class T> T& AddComponent() { return static_cast<T&>(AddComponent(T::Type)); }
    Component& AddComponent(const ComponentType& type);
    const std::vector<Component*>& Components() const { return m_components; }
    template <class T> Ref<T> GetComponent() const;
    template <class T> Ref<T> GetComponentInParents() const; // of this object or the nearest above
    template <class T>
    Ref<T> GetComponentBelow(bool withHidden = false) const; // of this object or the first below
    template <class T> std::vector<Ref<T>> GetComponentsBelow(bool withHidden = false) const; // in tree order

    // Calls the operation on every component that has one of that name. False when none has.
    bool Send(std::string_view operation, const Argument& argument = {});
    void SendUpwards(std::string_view operation, const Argument& argument = {});

    // Place relative to the parent. z is stored, but doesn't affect the drawing order.
    Vector3 LocalPosition() const;
    void SetLocalPosition(Vector3 position);
    Vector3 LocalRotation() const { return m_rotation; } // degrees; 180 about x or y mirrors it
    void SetLocalRotation(Vector3 degrees) { m_rotation = degrees; }
    Vector3 LocalScale() const { return m_scale; }
    void SetLocalScale(Vector3 scale) { m_scale = scale; }
    void SetLocalScale(float scale) { m_scale = {scale, scale, scale}; }

    Vector3 WorldPosition() const;
    void SetWorldPosition(Vector3 position);
    Vector3 WorldScale() const;
    Transform LocalTransform() const;
    Transform WorldTransform() const;

    // The rectangle. Its anchors are fractions of the parent's rectangle. Its pivot, a fraction of its own
    // size, is at the anchored position. If the anchors differ, the size delta is added to their distance.
    Vector2 AnchorMin() const { return m_anchorMin; }
    Vector2 AnchorMax() const { return m_anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    Vector2 Pivot() const { return m_pivot; }
    void SetPivot(Vector2 pivot) { m_pivot = pivot; }
    Vector2 AnchoredPosition() const { return m_position; }
    void SetAnchoredPosition(Vector2 position);
    Vector2 SizeDelta() const { return m_sizeDelta; }
    void SetSizeDelta(Vector2 delta) { m_sizeDelta = delta; }
    Vector2 Size() const;
    void SetSize(Vector2 size); // whatever the anchors
    Rectangle Area() const;     // in its own coordinates: the pivot lies at (0, 0)
    // Distances of the edges from the anchors: lower left corner, upper right corner.
    Vector2 OffsetMin() const;
    void SetOffsets(Vector2 min, Vector2 max);

    // Makes a copy of this object and its descendants under the parent, at the same local place. Values are
    // copied, and links inside the tree point into the copy. Listeners added by code are not copied.
    SceneObject& Copy(Ref<SceneObject> parent) const;

    // Destroys the object at the end of the frame. It stays usable until then.
    void Destroy();
    // Refs to the object become null at once; its memory stays until the end of the frame.
    void DestroyNow();
    void DestroyChildren();

private:
    friend class Component;
    friend class Scene;
    friend class Scenes;
    friend class SceneBuilder;
    friend class Stage;
    friend class TreeCopy;

    SceneObject(std::string name, Scene& scene);

    static constexpr size_t AsLast = static_cast<size_t>(-1);
    void Attach(SceneObject* parent, size_t index); // without a parent: among the scene's roots
    void Detach();
    void MoveToScene(Scene& scene);
    void RefreshActivity();
    void Activate(Component& component);
    void Deactivate(Component& component);
    void RunDestroyedHooks();
    void DeclareTreeGone();
    Vector2 AnchorPoint() const;
    Vector2 ParentSize() const;

    std::string m_name, m_tag, m_layer = "Default";
    Scene* m_scene;
    SceneObject* m_parent = nullptr;
    std::vector<SceneObject*> m_children;
    std::vector<Component*> m_components;
    Vector3 m_position; // anchored position and depth
    Vector3 m_rotation;
    Vector3 m_scale{1, 1, 1};
    Vector2 m_anchorMin{0.5f, 0.5f}, m_anchorMax{0.5f, 0.5f}, m_pivot{0.5f, 0.5f}, m_sizeDelta;
    bool m_isActiveSelf = true;
    bool m_isActive = false;
    bool m_isToBeDestroyed = false;
};

template <class T> Ref<T> SceneObject::GetComponent() const {
    for (Component* component : m_components)
        if (T* fitting = dynamic_cast<T*>(component)) return Ref<T>(fitting, *component);
    return {};
}

template <class T> Ref<T> SceneObject::GetComponentInParents() const {
    for (const SceneObject* object = this; object; object = object->m_parent)
        if (const Ref<T> found = object->GetComponent<T>()) return found;
    return {};
}

template <class T> Ref<T> SceneObject::GetComponentBelow(bool withHidden) const {
    if (!withHidden && !m_isActive) return {};
    if (const Ref<T> found = GetComponent<T>()) return found;
    for (const SceneObject* child : m_children)
        if (const Ref<T> found = child->GetComponentBelow<T>(withHidden)) return found;
    return {};
}

template <class T> std::vector<Ref<T>> SceneObject::GetComponentsBelow(bool withHidden) const {
    std::vector<Ref<T>> found;
    const auto visit = [&](const auto& self, const SceneObject& object) -> void {
        if (!withHidden && !object.m_isActive) return;
        for (Component* component : object.m_components)
            if (T* fitting = dynamic_cast<T*>(component)) found.emplace_back(fitting, *component);
        for (const SceneObject* child : object.m_children) self(self, *child);
    };
    visit(visit, *this);
    return found;
}

} // namespace Engine
