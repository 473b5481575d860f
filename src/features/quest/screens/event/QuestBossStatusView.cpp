#include "features/quest/screens/event/QuestBossStatusView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestBossStatusView, RaidBossStatusView);

void QuestBossStatusView::SetModel(float hpGauge, const std::string& hpGaugeString, const std::string& name) {
    hpFill->SetFill(hpGauge);
    bossHp->SetText(hpGaugeString);
    bossName->SetText(name);
}

} // namespace Gui::Quest
