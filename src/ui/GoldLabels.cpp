#include "ui/GoldLabels.h"

#include "texts/CharacterMessages.h"
#include "ui/LabelUtils.h"

namespace Gui {

constexpr auto InThousands = &LabelUtils::GetNumberToThirdPointString; // 29,800

std::string GoldLabels::Cost(int32_t cost) {
    return Engine::Format(MessageConstants::CostGoldLabel, InThousands(cost));
}
std::string GoldLabels::Cost(int32_t costWithoutCampaign, int32_t cost) {
    return Engine::Format(MessageConstants::CostGoldCampaignLabel, InThousands(costWithoutCampaign),
                          InThousands(cost));
}

std::string GoldLabels::Purse(int32_t gold) {
    return Engine::Format(MessageConstants::MineGoldLabel, InThousands(gold));
}

} // namespace Gui
