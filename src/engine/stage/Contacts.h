#pragma once

#include "engine/Math.h"
#include "engine/stage/Component.h"

namespace Engine {

// The room that an object takes on a map: for taps, and for what moves across it. A rectangle around the
// object's place, in its own units.
class ContactArea : public Component {
    COMPONENT(ContactArea)
public:
    Vector2 Centre;
    Vector2 Size{1, 1};
    bool Floats = false; // in front of all that stand, like a balloon

    Rectangle InWorld() const;
    void OnEnabled() override;

    // Of all that lie under a point of the world the one in front: the nearest of those that float, or else
    // the one that stands lowest.
    static Ref<ContactArea> At(Vector2 worldPoint);
};

// A component beside a ContactArea that wants to know what that touches: told on entering and in each frame
// in which it stays. The other's tag tells what it is.
class ContactListener {
public:
    virtual ~ContactListener() = default;
    virtual void OnContact(SceneObject& other) = 0;
};

} // namespace Engine
