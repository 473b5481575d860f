#pragma once

#include "engine/Object.h"

#include <stdexcept>
#include <type_traits>

namespace Engine {

class MissingReference : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

[[noreturn]] void ThrowMissingReference(const char* typeName);

// A weak pointer to an object that somebody else owns. It is null once the object is gone; dereferencing it
// then throws MissingReference.
template <class T> class Ref {
public:
    using Target = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : m_object(object) {
        if (object) m_life = object->GetLife();
    }
    // Points to an interface that the object implements.
    Ref(T* face, const Object& object) : m_object(face), m_life(object.GetLife()) {}
    Ref(T& object) : Ref(&object) {}
    template <class Other>
        requires(std::is_convertible_v<Other*, T*>)
    Ref(const Ref<Other>& other) : m_object(other.m_object), m_life(other.m_life) {}

    explicit operator bool() const { return m_object && !m_life.IsOver(); }
    T* Get() const { return *this ? m_object : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!*this) ThrowMissingReference(__PRETTY_FUNCTION__);
        return *m_object;
    }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    template <class Other> friend class Ref;
    T* m_object = nullptr;
    Object::Life m_life;
};

} // namespace Engine
