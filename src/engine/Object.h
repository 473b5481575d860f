#pragma once

#include <cstdint>

namespace Engine {

// Whatever a Ref can point to: scene objects, components, managers. An object counts as living from its
// construction until it is destroyed or declared gone; from then on every Ref to it reads as missing.
class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    bool IsGone() const;

    // What a Ref remembers: the place in the table of lives, and which life in that place.
    struct Life {
        uint32_t Place = 0;
        uint32_t Number = 0;
        bool IsOver() const;
    };
    Life GetLife() const { return m_life; }

protected:
    // Refs read as missing from now on, while the memory stays until the frame ends.
    void DeclareGone();

private:
    Life m_life;
};

} // namespace Engine
