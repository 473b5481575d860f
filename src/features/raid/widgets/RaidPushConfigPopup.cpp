#include "features/raid/widgets/RaidPushConfigPopup.h"

#include "ui/buttons/TogglePair.h"

#include <tuple>

namespace Gui {

COMPONENT_TYPE(RaidPushConfigPopup, PopupWindowBase, FIELD("newBoss", newRaidBoss), FIELD("begin", begin),
               FIELD("danger", danger), FIELD("points", cpRecovered));

void RaidPushConfigPopup::Initialize(const Engine::Ptr<RaidPushConfigModel>& model) {
    before = model ? *model : RaidPushConfigModel();
    newRaidBoss->SetIsOn(before.NewRaidBoss == 1);
    begin->SetIsOn(before.RaidBegin == 1);
    danger->SetIsOn(before.BossInDanger == 1);
    cpRecovered->SetIsOn(before.CPRecovered == 1);
}

RaidPushConfigPopup::RaidPushConfigModel RaidPushConfigPopup::GetConfig() const {
    return {.NewRaidBoss = newRaidBoss->IsOn(),
            .RaidBegin = begin->IsOn(),
            .BossInDanger = danger->IsOn(),
            .CPRecovered = cpRecovered->IsOn()};
}

bool RaidPushConfigPopup::IsChanged() const {
    const auto settingsOf = [](const RaidPushConfigModel& config) {
        return std::tuple(config.NewRaidBoss, config.RaidBegin, config.BossInDanger, config.CPRecovered);
    };
    return settingsOf(GetConfig()) != settingsOf(before);
}

} // namespace Gui
