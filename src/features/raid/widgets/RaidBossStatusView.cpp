#include "features/raid/widgets/RaidBossStatusView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/raid/widgets/RaidBossViewModel.h"
#include "texts/RaidMessages.h"

namespace Gui {

COMPONENT_TYPE(RaidBossStatusView, Core::BaseBehaviour, FIELD("name", bossName), FIELD("hp", bossHp),
               FIELD("gauge", hpFill));

void RaidBossStatusView::SetModel(const RaidTop::RaidBossViewModel& model) {
    hpFill->SetFill(model.HpGauge());
    bossHp->SetText(Engine::Format("{0:#,0}/{1:#,0}", model.RemainHP, model.MaxHP));
    const int32_t battleNumber = model.Level + model.Loop; // each defeat adds 1 to one of them
    bossName->SetText(Engine::Format(MessageConstants::RaidBossCount, model.BossName, battleNumber));
}

} // namespace Gui
