#include "engine/stage/BoundCall.h"

#include "engine/stage/SceneObject.h"

namespace Engine {

RECORD(BoundCall, FIELD("target", Target), FIELD("call", Operation), FIELD("number", Number),
       FIELD("text", Text));

void BoundCall::Perform() const {
    if (!Target) return;
    if (Text.empty())
        Target->Send(Operation, Number);
    else
        Target->Send(Operation, Text);
}

void PerformAll(const std::vector<BoundCall>& calls) {
    const std::vector<BoundCall> present = calls;
    for (const BoundCall& call : present) call.Perform();
}

} // namespace Engine
