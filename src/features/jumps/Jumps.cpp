#include "features/jumps/Jumps.h"

#include "features/barrack/screens/BarrackContext.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/jumps/BannerUtils.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"
#include "texts/CommonMessages.h"
#include "texts/MissionMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {
namespace {

using Barrack::BarrackContext;
using CoreManager::Town::FacilityType;

// Returns the building that the player needs for a screen; None if it needs none.
FacilityType BuildingFor(MoveScenePoint point) {
    switch (point) {
    case MoveScenePoint::ArenaTop:
    case MoveScenePoint::RaidTop:
        return FacilityType::Arena;
    case MoveScenePoint::BlacksmithEquipmentDevelopList:
    case MoveScenePoint::BlacksmithEquipmentLevelupList:
        return FacilityType::Blacksmith;
    default:
        return FacilityType::None;
    }
}

bool IsBuilt(FacilityType type) {
    return type == FacilityType::None ||
           !Core::Library<CoreManager::Town::TownManager>()->GetUserFacilityByType(type).empty();
}

} // namespace

void Jumps::Go(Place place, int32_t id, const ScreenName& from, Callback then) {
    const MoveScenePoint point = BannerMoveExtention::GetMoveScenePoint(place);
    if (!IsBuilt(BuildingFor(point)))
        return AlertPopupManager::Show(MessageConstants::MissionMoveNGAndPopupText,
                                       {.Button = MessageConstants::Button_Confirm});
    switch (point) {
    case MoveScenePoint::None:
        return;
    case MoveScenePoint::ArenaTop: // a popup; the current screen stays, so `then` doesn't run
        return MoveSceneHelper::Instance()->OpenArenaTop();
    case MoveScenePoint::BarrackCharacterLevelupList:
        return BarrackContext::OpenLevelupList(from, std::move(then));
    case MoveScenePoint::BarrackCharacterRankUp:
        return BarrackContext::OpenEvolutionList(from, std::move(then));
    default:
        BannerUtils::SetDataForTransfer(point, id);
        Screens::Open(point, from, std::move(then));
    }
}

void Jumps::Leave(Place place, int32_t id, const ScreenName& screen) {
    std::vector<std::string> scenesToClose = Screens::BackStack(screen);
    // The new screen may be one of those that are hidden behind this one.
    std::erase(scenesToClose, ScreenName(BannerMoveExtention::GetMoveScenePoint(place)).Scene);
    Go(place, id, screen, [scenesToClose] {
        for (const std::string& scene : scenesToClose) Screens::Close(scene);
    });
}

} // namespace Gui
