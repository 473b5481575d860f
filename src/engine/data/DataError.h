#pragma once

#include <stdexcept>

namespace Engine {

// Thrown when external data doesn't have the form that its reader expects.
class DataError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace Engine
