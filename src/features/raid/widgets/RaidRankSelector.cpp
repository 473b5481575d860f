#include "features/raid/widgets/RaidRankSelector.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "texts/RaidMessages.h"

namespace Gui {

COMPONENT_TYPE(RaidRankSelector, Engine::Component, FIELD("text", rankText));

void RaidRankSelector::SetRank(int32_t from, int32_t to) {
    rankText->SetText(Engine::Format(
        to == 0 ? MessageConstants::RaidDamageFrom : MessageConstants::RaidDamageFromTo, from, to));
}

} // namespace Gui
