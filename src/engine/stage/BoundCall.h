#pragma once

#include "engine/data/Field.h"

#include <string>
#include <vector>

namespace Engine {

class SceneObject;

// A call that a scene file binds to a widget's event. It performs the named operation on every component of
// the target that has one of that name, with a number, a text or no argument.
struct BoundCall {
    Ref<SceneObject> Target;
    std::string Operation;
    double Number = 0;
    std::string Text;

    void Perform() const;
    static const RecordType Type;
};

void PerformAll(const std::vector<BoundCall>& calls);

} // namespace Engine
