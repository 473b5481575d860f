#pragma once

#include "features/raid/records/RaidPushConfigModel.h"
#include "ui/PopupWindowBase.h"

namespace Gui {

class TogglePair;

// Which messages about raids the player wants to get while the game is closed (the part raid/PushConfig).
class RaidPushConfigPopup : public PopupWindowBase {
    COMPONENT(RaidPushConfigPopup)
public:
    using RaidPushConfigModel = CoreManager::Raid::RaidPushConfigModel;

    // Without settings of the player's own it starts with the usual ones.
    void Initialize(const Engine::Ptr<RaidPushConfigModel>& model);
    RaidPushConfigModel GetConfig() const; // as the switches stand
    bool IsChanged() const;

private:
    Engine::Ref<TogglePair> newRaidBoss, begin, danger, cpRecovered;
    RaidPushConfigModel before;
};

} // namespace Gui
