#include "features/adventure/AdvUtils.h"

#include "engine/Log.h"

namespace Gui {

// Nobody can tell stories yet, and nothing counts as read that was not shown.
void AdvUtils::StartScenario(int32_t adventureId, const std::function<void()>& onEnd) {
    Engine::Log::Debug("story " + std::to_string(adventureId) + " is left out: there is no story scene yet");
    onEnd();
}

} // namespace Gui
