#include "framework/AdjustTrackingUtils.h"

#include "engine/Log.h"

namespace Core {

void AdjustTrackingUtils::Initialize() {
    Engine::Log::Debug("Start Adjust Tracking.");
}

void AdjustTrackingUtils::TrackEvent(ADJUST_TRACKING_LTV_ID id) {
    Engine::Log::Debug("for attribution: " + std::to_string(static_cast<int32_t>(id)));
}

} // namespace Core
