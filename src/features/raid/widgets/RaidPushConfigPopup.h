#pragma once

#include "features/raid/records/RaidPushConfigModel.h"
#include "ui/PopupWindowBase.h"

namespace Gui {

class TogglePair;

// Lets the player choose the push messages about raids (the part raid/PushConfig).
class RaidPushConfigPopup : public PopupWindowBase {
    COMPONENT(RaidPushConfigPopup)
public:
    using RaidPushConfigModel = CoreManager::Raid::RaidPushConfigModel;

    // If the player has no settings yet, `model` is null and the popup starts with the defaults.
    void Initialize(const Engine::Ptr<RaidPushConfigModel>& model);
    RaidPushConfigModel GetConfig() const; // as currently selected
    bool IsChanged() const;

private:
    Engine::Ref<TogglePair> newRaidBoss, begin, danger, cpRecovered;
    RaidPushConfigModel before;
};

} // namespace Gui
