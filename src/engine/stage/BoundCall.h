#pragma once

#include "engine/data/Field.h"

#include <string>
#include <vector>

namespace Engine {

class SceneObject;

// A call that a scene file binds to a widget's event or a clip: an operation of whatever component of the
// target has one of that name, with a number, a text or nothing.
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
