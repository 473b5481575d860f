#include "features/raid/screens/top/RaidPointBonusInfoPopup.h"

#include "features/raid/screens/top/RaidTopContext.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidPointBonusInfoPopup, CharacterGroupsPopup);

void RaidPointBonusInfoPopup::Open(const RaidTopViewModel& model) {
    std::vector<Group> groups;
    for (const RaidPointBoostViewModel& boost : model.BoostModels)
        groups.push_back({boost.BoostCondition->Description, boost.Characters});
    CharacterGroupsPopup::Open(model.EventTitle, groups, RaidTopContext::AddUnloadList, [](int32_t id) {
        RaidTopContext::RaiseEvent(RaidTopEvents::GotoCharacterPreview, id);
    });
}

} // namespace Gui::RaidTop
