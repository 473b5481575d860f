#include "ui/GoldLabels.h"

#include "engine/text/Format.h"
#include "texts/CharacterMessages.h"

namespace Gui {

std::string GoldLabels::Cost(int32_t cost) {
    return Engine::Format(MessageConstants::CostGoldLabel, cost);
}
std::string GoldLabels::Cost(int32_t costWithoutCampaign, int32_t cost) {
    return Engine::Format(MessageConstants::CostGoldCampaignLabel, costWithoutCampaign, cost);
}

std::string GoldLabels::OwnedGold(int32_t gold) {
    return Engine::Format(MessageConstants::MineGoldLabel, gold);
}

} // namespace Gui
