#pragma once

#include <stdexcept>

namespace Tools {

// An error in a line of a score. The reader adds the file and the line.
class ScoreError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace Tools
