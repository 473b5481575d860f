#pragma once

#include "engine/Ref.h"

#include <memory>

namespace Engine {

// A shared pointer that throws MissingReference when it is dereferenced while empty.
template <class T> class Ptr {
public:
    Ptr() = default;
    Ptr(std::nullptr_t) {}
    Ptr(std::shared_ptr<T> shared) : m_shared(std::move(shared)) {}
    // Points to a part of an object and keeps the whole object alive: a row of a master bundle, for example.
    template <class Whole> Ptr(const Ptr<Whole>& whole, T* member) : m_shared(whole.Shared(), member) {}
    template <class Other>
        requires(std::is_convertible_v<Other*, T*>)
    Ptr(const Ptr<Other>& other) : m_shared(other.Shared()) {}

    explicit operator bool() const { return m_shared != nullptr; }
    T* Get() const { return m_shared.get(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!m_shared) ThrowMissingReference(__PRETTY_FUNCTION__);
        return *m_shared;
    }
    const std::shared_ptr<T>& Shared() const { return m_shared; }

    friend bool operator==(const Ptr& a, const Ptr& b) { return a.m_shared == b.m_shared; }
    friend bool operator==(const Ptr& a, std::nullptr_t) { return !a; }

private:
    std::shared_ptr<T> m_shared;
};

template <class T, class... Arguments> Ptr<T> MakePtr(Arguments&&... arguments) {
    return std::make_shared<T>(std::forward<Arguments>(arguments)...);
}

} // namespace Engine
