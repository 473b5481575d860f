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
    case MoveScenePoint::ArenaTop: // a popup over the current screen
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
    const std::string target =
        ScreenName(BannerMoveExtention::GetMoveScenePoint(place)).Scene; // may be one of the hidden screens
    std::vector<std::string> left = Screens::BackStack(screen);
    std::erase(left, target);
    Go(place, id, screen, [left] {
        for (const std::string& scene : left) Screens::Close(scene);
    });
}

} // namespace Gui
