#pragma once

// The game does not use this file yet.

#include "engine/data/Field.h"

#include <vector>

namespace Core {

// Lets a list be written as JSON: {"target":[...]}.
template <class T> struct Serialization {
    std::vector<T> target;

    const std::vector<T>& ToList() const { return target; }

    static const Engine::RecordType Type;
};

template <class T> struct SerializationFields {
    using Self = Serialization<T>;
    static constexpr Engine::Field List[] = {FIELD("target", target)};
};
template <class T>
constinit const Engine::RecordType Serialization<T>::Type{"Serialization", SerializationFields<T>::List};

} // namespace Core
