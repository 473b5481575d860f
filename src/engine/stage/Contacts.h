#pragma once

#include "engine/Math.h"
#include "engine/stage/Component.h"

namespace Engine {

// The area that an object occupies on a map, for taps and for contact with moving objects. A rectangle around
// the object's position, in its own units.
class ContactArea : public Component {
    COMPONENT(ContactArea)
public:
    Vector2 Centre;
    Vector2 Size{1, 1};
    bool IsFloating = false; // in front of everything on the ground, like a balloon

    Rectangle InWorld() const;
    void OnEnabled() override;

    // Returns the frontmost area at a world position: the floating one with the nearest centre or, if none
    // floats there, the one whose object has the lowest y.
    static Ref<ContactArea> At(Vector2 worldPoint);
};

// A component beside a ContactArea that is told what touches that area, in each frame of the contact. The tag
// of the other object shows what it is.
class ContactListener {
public:
    virtual ~ContactListener() = default;
    virtual void OnContact(SceneObject& other) = 0;
};

} // namespace Engine
