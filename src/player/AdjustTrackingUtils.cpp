#include "player/AdjustTrackingUtils.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "network/settings/UserBuildSettingConst.h"

namespace Core {
namespace {

void Track(const std::string& event) {
    if (!Network::UserBuildSettingConst::Instance().IsAppReviewVersion())
        Engine::Log::Debug("attribution event: " + event);
}

} // namespace

void AdjustTrackingUtils::Initialize() {
    Engine::Log::Debug("Start Adjust Tracking.");
}

void AdjustTrackingUtils::TrackEvent(ADJUST_TRACKING_LTV_ID id) {
    Track(std::to_string(static_cast<int32_t>(id)));
}

void AdjustTrackingUtils::TrackPurchase(ADJUST_TRACKING_LTV_ID id, double price,
                                        const std::string& transactionID,
                                        const std::string& isoCurrencyCode) {
    Track(
        Engine::Format("{0}, {1} {2}, {3}", static_cast<int32_t>(id), price, isoCurrencyCode, transactionID));
}

} // namespace Core
