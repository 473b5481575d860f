#include "framework/AdjustTrackingUtils.h"

#include "engine/Log.h"

namespace Core {

void AdjustTrackingUtils::Initialize() {
    Engine::Log::Debug("Start Adjust Tracking.");
}

} // namespace Core
