#pragma once

#include "features/raid/widgets/RaidBossStatusView.h"

namespace Gui::Quest {

// Shows the name and remaining HP of an event's boss.
class QuestBossStatusView : public RaidBossStatusView {
    COMPONENT(QuestBossStatusView)
public:
    void SetModel(float hpGauge, const std::string& hpGaugeString, const std::string& name);
};

} // namespace Gui::Quest
