#pragma once

// The game does not use this file yet.

#include "engine/stage/SceneObject.h"

namespace Core {

struct TransformExtension {
    // Resets position, rotation and scale, relative to the parent or to the world.
    static void Reset(Engine::SceneObject& transform, bool isLocal);
};

// Saves parts of an object's transform. Values saved in world space must be restored in world space.
class StoreTransform {
public:
    explicit StoreTransform(Engine::SceneObject& transform) : m_transform(transform) {}

    StoreTransform& LocalPosition();
    StoreTransform& Position();
    StoreTransform& LocalRotation();
    StoreTransform& Rotation();
    StoreTransform& Scale();
    StoreTransform& AllLocal() { return LocalPosition().LocalRotation().Scale(); }
    StoreTransform& AllWorld() { return Position().Rotation().Scale(); }

private:
    friend class RestoreTransform;
    Engine::Ref<Engine::SceneObject> m_transform;
    Engine::Vector3 m_position, m_rotation, m_localScale;
};

class RestoreTransform {
public:
    RestoreTransform(Engine::SceneObject& transform, const StoreTransform& data)
        : m_transform(transform), m_data(data) {}

    RestoreTransform& LocalPosition();
    RestoreTransform& Position();
    RestoreTransform& LocalRotation();
    RestoreTransform& Rotation();
    RestoreTransform& Scale();
    RestoreTransform& AllLocal() { return LocalPosition().LocalRotation().Scale(); }
    RestoreTransform& AllWorld() { return Position().Rotation().Scale(); }

private:
    Engine::Ref<Engine::SceneObject> m_transform;
    StoreTransform m_data;
};

struct TransformSerializationExtension {
    static StoreTransform Save(Engine::SceneObject& aTransform) { return StoreTransform(aTransform); }
    static RestoreTransform Load(Engine::SceneObject& aTransform, const StoreTransform& aData) {
        return {aTransform, aData};
    }
};

} // namespace Core
