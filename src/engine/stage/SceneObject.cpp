#include "engine/stage/SceneObject.h"

#include "engine/Guard.h"
#include "engine/stage/Stage.h"
#include "engine/stage/TreeCopy.h"

#include <numbers>

namespace Engine {

SceneObject::SceneObject(std::string name, Scene& scene) : m_name(std::move(name)), m_scene(&scene) {}

SceneObject::~SceneObject() {
    for (Component* component : m_components) delete component;
    for (SceneObject* child : m_children) delete child;
}

SceneObject& SceneObject::Make(std::string name, Ref<SceneObject> parent) {
    if (!parent) return Stage::Current().GetScenes().Active().AddRoot(std::move(name));
    auto* object = new SceneObject(std::move(name), parent->GetScene());
    object->Attach(parent.Get(), AsLast);
    object->RefreshActivity();
    return *object;
}

std::string SceneObject::Path() const {
    return m_parent ? m_parent->Path() + "/" + m_name : m_scene->Name() + ":" + m_name;
}

void SceneObject::SetLayer(std::string_view layer, bool withChildren) {
    m_layer = layer;
    if (!withChildren) return;
    for (SceneObject* child : m_children) child->SetLayer(layer, /*withChildren=*/true);
}

void SceneObject::SetActive(bool active) {
    if (m_isActiveSelf == active) return;
    m_isActiveSelf = active;
    RefreshActivity();
}

void SceneObject::RefreshActivity() {
    const bool active = m_isActiveSelf && (m_parent ? m_parent->m_isActive : m_scene->m_isActivated);
    if (m_isActive == active) return;
    m_isActive = active;
    // Hooks may add, move or destroy components. Destroyed ones stay in memory until the end of the frame.
    const std::vector<Component*> components = m_components;
    for (Component* component : components) {
        if (m_isActive != active) return; // a hook has activated or deactivated this object
        if (active)
            Activate(*component);
        else
            Deactivate(*component);
    }
    if (!active)
        for (Component* component : components) component->StopAllRoutines();
    const std::vector<SceneObject*> children = m_children;
    for (SceneObject* child : children)
        if (child->m_parent == this) child->RefreshActivity(); // unless a hook has moved it elsewhere
}

void SceneObject::Activate(Component& component) {
    if (component.m_phase == Component::Phase::Gone) return;
    if (component.m_phase == Component::Phase::New) {
        component.m_phase = Component::Phase::Created;
        Guard(&component, [&] { component.OnCreated(); });
    }
    // It may be switched off, or OnCreated may have switched it off and on again.
    if (!component.IsActiveAndEnabled() || component.m_isRunning) return;
    component.m_isRunning = true;
    if (component.m_phase == Component::Phase::Created) Stage::Current().m_starting.push_back(&component);
    Guard(&component, [&] { component.OnEnabled(); });
}

void SceneObject::Deactivate(Component& component) {
    if (!component.m_isRunning) return;
    component.m_isRunning = false;
    Guard(&component, [&] { component.OnDisabled(); });
}

void SceneObject::Attach(SceneObject* parent, size_t index) {
    m_parent = parent;
    std::vector<SceneObject*>& siblings = parent ? parent->m_children : m_scene->m_roots;
    siblings.insert(siblings.begin() + static_cast<ptrdiff_t>(std::min(index, siblings.size())), this);
}

void SceneObject::Detach() {
    std::erase(m_parent ? m_parent->m_children : m_scene->m_roots, this);
    m_parent = nullptr;
}

void SceneObject::MoveToScene(Scene& scene) {
    m_scene = &scene;
    for (SceneObject* child : m_children) child->MoveToScene(scene);
}

void SceneObject::SetParent(Ref<SceneObject> parent, bool keepWorldPlace) {
    for (const SceneObject* above = parent.Get(); above; above = above->m_parent)
        if (above == this) throw std::logic_error(Path() + " can't be moved into itself");
    const Vector3 worldPosition = WorldPosition();
    const Vector3 worldScale = WorldScale();
    Detach();
    if (parent) MoveToScene(parent->GetScene());
    Attach(parent.Get(), AsLast);
    if (keepWorldPlace) {
        const Vector3 newScale = WorldScale();
        const auto ratio = [](float wanted, float actual) { return actual == 0 ? 1 : wanted / actual; };
        m_scale = {m_scale.X * ratio(worldScale.X, newScale.X), m_scale.Y * ratio(worldScale.Y, newScale.Y),
                   m_scale.Z};
        SetWorldPosition(worldPosition);
    }
    RefreshActivity();
}

SceneObject& SceneObject::Child(size_t index) const {
    return *m_children.at(index);
}

void SceneObject::SetSiblingIndex(size_t index) {
    SceneObject* const parent = m_parent;
    Detach();
    Attach(parent, index);
}

Ref<SceneObject> SceneObject::Find(std::string_view path) const {
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (SceneObject* child : m_children)
        if (child->m_name == first)
            return slash == std::string_view::npos ? Ref<SceneObject>(child)
                                                   : child->Find(path.substr(slash + 1));
    return {};
}

Component& SceneObject::AddComponent(const ComponentType& type) {
    if (!type.Make) throw std::logic_error(std::string(type.Name) + " is abstract");
    Component* component = type.Make();
    component->m_host = this;
    m_components.push_back(component);
    if (m_isActive) Activate(*component);
    return *component;
}

bool SceneObject::Send(std::string_view operation, const Argument& argument) {
    bool isHeard = false;
    const std::vector<Component*> components = m_components; // an operation may add or destroy some
    for (Component* component : components) isHeard |= component->Perform(operation, argument);
    return isHeard;
}

void SceneObject::SendUpwards(std::string_view operation, const Argument& argument) {
    for (Ref<SceneObject> object = this; object; object = object->m_parent) object->Send(operation, argument);
}

// Place

Vector2 SceneObject::ParentSize() const {
    return m_parent ? m_parent->Size() : Vector2{};
}

Vector2 SceneObject::AnchorPoint() const {
    if (!m_parent) return {};
    const Rectangle area = m_parent->Area();
    const Vector2 anchor = m_anchorMin + (m_anchorMax - m_anchorMin) * m_pivot;
    return {area.X + area.Width * anchor.X, area.Y + area.Height * anchor.Y};
}

Vector3 SceneObject::LocalPosition() const {
    const Vector2 anchor = AnchorPoint();
    return {anchor.X + m_position.X, anchor.Y + m_position.Y, m_position.Z};
}

void SceneObject::SetLocalPosition(Vector3 position) {
    const Vector2 anchor = AnchorPoint();
    m_position = {position.X - anchor.X, position.Y - anchor.Y, position.Z};
}

void SceneObject::SetAnchoredPosition(Vector2 position) {
    m_position = {position.X, position.Y, m_position.Z};
}

Transform SceneObject::LocalTransform() const {
    // Turned out of the plane, the object looks narrower, and beyond 90 degrees mirrored.
    const auto narrowing = [](float degrees) { return std::cos(degrees * std::numbers::pi_v<float> / 180); };
    const float scaleX = m_scale.X * (m_rotation.Y == 0 ? 1 : narrowing(m_rotation.Y));
    const float scaleY = m_scale.Y * (m_rotation.X == 0 ? 1 : narrowing(m_rotation.X));
    const Vector3 position = LocalPosition();
    if (m_rotation.Z == 0) return {scaleX, 0, 0, scaleY, position.X, position.Y};
    const float angle = m_rotation.Z * std::numbers::pi_v<float> / 180;
    const float cosine = std::cos(angle), sine = std::sin(angle);
    return {cosine * scaleX, sine * scaleX, -sine * scaleY, cosine * scaleY, position.X, position.Y};
}

Transform SceneObject::WorldTransform() const {
    return m_parent ? m_parent->WorldTransform() * LocalTransform() : LocalTransform();
}

Vector3 SceneObject::WorldPosition() const {
    const Transform transform = WorldTransform();
    float depth = 0;
    for (const SceneObject* object = this; object; object = object->m_parent) depth += object->m_position.Z;
    return {transform.X, transform.Y, depth};
}

void SceneObject::SetWorldPosition(Vector3 position) {
    const Vector2 local = m_parent ? m_parent->WorldTransform().Inverse().Apply(position) : Vector2(position);
    float depth = position.Z;
    for (const SceneObject* object = m_parent; object; object = object->m_parent)
        depth -= object->m_position.Z;
    SetLocalPosition({local.X, local.Y, depth});
}

Vector3 SceneObject::WorldScale() const {
    Vector3 scale = m_scale;
    for (const SceneObject* object = m_parent; object; object = object->m_parent)
        scale = {scale.X * object->m_scale.X, scale.Y * object->m_scale.Y, scale.Z * object->m_scale.Z};
    return scale;
}

// Rectangle

void SceneObject::SetAnchors(Vector2 min, Vector2 max) {
    m_anchorMin = min;
    m_anchorMax = max;
}

Vector2 SceneObject::Size() const {
    if (m_anchorMin == m_anchorMax) return m_sizeDelta;
    return ParentSize() * (m_anchorMax - m_anchorMin) + m_sizeDelta;
}

void SceneObject::SetSize(Vector2 size) {
    m_sizeDelta = size - ParentSize() * (m_anchorMax - m_anchorMin);
}

Rectangle SceneObject::Area() const {
    const Vector2 size = Size();
    return {-size.X * m_pivot.X, -size.Y * m_pivot.Y, size.X, size.Y};
}

Vector2 SceneObject::OffsetMin() const {
    return Vector2(m_position) - m_sizeDelta * m_pivot;
}
void SceneObject::SetOffsets(Vector2 min, Vector2 max) {
    m_sizeDelta = max - min;
    SetAnchoredPosition(min + m_sizeDelta * m_pivot);
}

// Copying and destroying

SceneObject& SceneObject::Copy(Ref<SceneObject> parent) const {
    Scene& scene = parent ? parent->GetScene() : Stage::Current().GetScenes().Active();
    TreeCopy copy(*this);
    SceneObject& made = *new SceneObject(m_name, scene);
    copy.Fill(made);
    made.Attach(parent.Get(), AsLast);
    made.RefreshActivity();
    return made;
}

void SceneObject::Destroy() {
    if (m_isToBeDestroyed) return;
    m_isToBeDestroyed = true;
    Stage::Current().m_objectsToDestroy.emplace_back(this);
}

void SceneObject::DestroyNow() {
    if (IsGone()) return;
    RunDestroyedHooks();
    if (IsGone()) return; // a hook has destroyed it within this call
    Detach();
    DeclareTreeGone();
    Stage::Current().m_destroyed.emplace_back(this);
}

void SceneObject::DestroyChildren() {
    for (SceneObject* child : m_children) child->Destroy();
}

void SceneObject::RunDestroyedHooks() {
    m_isActive = false;
    const std::vector<Component*> components = m_components;
    for (Component* component : components) {
        Deactivate(*component);
        component->StopAllRoutines();
        const Component::Phase before = std::exchange(component->m_phase, Component::Phase::Gone);
        const bool wasCreated = before != Component::Phase::New && before != Component::Phase::Gone;
        if (wasCreated) Guard(component, [&] { component->OnDestroyed(); });
    }
    const std::vector<SceneObject*> children = m_children;
    for (SceneObject* child : children) child->RunDestroyedHooks();
}

void SceneObject::DeclareTreeGone() {
    DeclareGone();
    for (Component* component : m_components) component->DeclareGone();
    for (SceneObject* child : m_children) child->DeclareTreeGone();
}

} // namespace Engine
