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
    // Even if a call destroys the widget that owns the list, both last until the end of the frame.
    for (const BoundCall& call : calls) call.Perform();
}

} // namespace Engine
