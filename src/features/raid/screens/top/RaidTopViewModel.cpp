#include "features/raid/screens/top/RaidTopViewModel.h"

namespace Gui::RaidTop {

CharacterBoostViewModel RaidTopViewModel::GetPointBoostModel() const {
    std::vector<int32_t> ids;
    for (const RaidPointBoostViewModel& boost : BoostModels)
        for (const auto& character : boost.Characters) ids.push_back(character->CharacterId);
    return {Core::CharacterBoostCategory::RaidDamagePoint, std::move(ids)};
}

} // namespace Gui::RaidTop
