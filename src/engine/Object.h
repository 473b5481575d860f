#pragma once

#include <cstdint>

namespace Engine {

// The base of everything that a Ref can point to: scene objects, components, managers. An object is alive
// from its construction until it is destroyed or declared gone; after that, every Ref to it is null.
class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    bool IsGone() const;

    // Lets a Ref check whether its object is alive: a place in a global table and the number expected there.
    struct Life {
        uint32_t Place = 0;
        uint32_t Number = 0;
        bool IsOver() const;
    };
    Life GetLife() const { return m_life; }

protected:
    // Makes every Ref to this object null, although its memory stays valid for now.
    void DeclareGone();

private:
    Life m_life;
};

} // namespace Engine
