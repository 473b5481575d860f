#include "framework/TransformExtension.h"

namespace Core {
namespace {

using Engine::SceneObject;
using Engine::Vector3;

// Returns the total rotation of all ancestors.
Vector3 RotationAbove(const SceneObject& object) {
    Vector3 rotation;
    for (Engine::Ref<SceneObject> parent = object.Parent(); parent; parent = parent->Parent())
        rotation = rotation + parent->LocalRotation();
    return rotation;
}

} // namespace

void TransformExtension::Reset(SceneObject& transform, bool isLocal) {
    if (isLocal) {
        transform.SetLocalPosition({});
        transform.SetLocalRotation({});
        transform.SetLocalScale(1);
        return;
    }
    transform.SetWorldPosition({});
    transform.SetLocalRotation(Vector3() - RotationAbove(transform)); // cancels that of all ancestors

    // The world scale includes the local one, so this cancels the scale of all ancestors.
    const auto cancelling = [](float local, float world) { return world == 0 ? local : local / world; };
    const Vector3 local = transform.LocalScale();
    const Vector3 world = transform.WorldScale();
    transform.SetLocalScale(
        {cancelling(local.X, world.X), cancelling(local.Y, world.Y), cancelling(local.Z, world.Z)});
}

StoreTransform& StoreTransform::LocalPosition() {
    m_position = m_transform->LocalPosition();
    return *this;
}
StoreTransform& StoreTransform::Position() {
    m_position = m_transform->WorldPosition();
    return *this;
}
StoreTransform& StoreTransform::LocalRotation() {
    m_rotation = m_transform->LocalRotation();
    return *this;
}
StoreTransform& StoreTransform::Rotation() {
    m_rotation = m_transform->LocalRotation() + RotationAbove(*m_transform);
    return *this;
}
StoreTransform& StoreTransform::Scale() {
    m_localScale = m_transform->LocalScale();
    return *this;
}

RestoreTransform& RestoreTransform::LocalPosition() {
    m_transform->SetLocalPosition(m_data.m_position);
    return *this;
}
RestoreTransform& RestoreTransform::Position() {
    m_transform->SetWorldPosition(m_data.m_position);
    return *this;
}
RestoreTransform& RestoreTransform::LocalRotation() {
    m_transform->SetLocalRotation(m_data.m_rotation);
    return *this;
}
RestoreTransform& RestoreTransform::Rotation() {
    m_transform->SetLocalRotation(m_data.m_rotation - RotationAbove(*m_transform));
    return *this;
}
RestoreTransform& RestoreTransform::Scale() {
    m_transform->SetLocalScale(m_data.m_localScale);
    return *this;
}

} // namespace Core
