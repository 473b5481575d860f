#pragma once

#include "features/raid/widgets/RaidBossStatusView.h"

namespace Gui::Quest {

// The same of an event's boss.
class QuestBossStatusView : public RaidBossStatusView {
    COMPONENT(QuestBossStatusView)
public:
    void SetModel(float hpGauge, const std::string& hpGaugeString, const std::string& name);
};

} // namespace Gui::Quest
