#pragma once

#include "bundles/AssetBundleNameConst.h"
#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"

namespace CoreManager {
namespace Equipment {
struct EquipmentMainMasterModel;
}
namespace Town {
struct UserFacilityModel;
}
} // namespace CoreManager

namespace Gui::Town {

class MapMotionHelper;

// Celebrates events in the town with full-screen motions, which are loaded when needed and released
// afterwards. One that can't be loaded counts as finished. Callers disable and enable input themselves.
class MapMotionView : public Core::BaseBehaviour {
    COMPONENT(MapMotionView)
public:
    using FacilityModel = CoreManager::Town::UserFacilityModel;

    void OpenProposalSkillLevelUpMotion(int32_t characterAssetName, const std::string& skillName,
                                        const std::string& skillDescription, int32_t fromLevel,
                                        int32_t toLevel, Callback callback = {});
    // The callback is told whether the player wants to go to the blacksmith.
    void OpenEquipmentRecipeSuggest(int32_t characterAssetName,
                                    const CoreManager::Equipment::EquipmentMainMasterModel& equipment,
                                    std::function<void(bool isBlacksmithWanted)> callback);
    void BuildingSuggest(const std::string& facilityAssetName, Callback callback); // a new building
    void BuildingLevelUpSuggest(const FacilityModel& before, const FacilityModel& after, Callback callback);
    void PeopleGrowth(int32_t amount, int32_t motionLevel, Callback callback);
    // The action rebuilds the map behind the motion, and calls `done` when all buildings are there.
    using MapLoadingAction = std::function<void(Callback done)>;
    void TownMapLevelUp(Callback callback, MapLoadingAction mapLoadingAction);

    // Shown on special days when the player arrives in the town
    void LandingMillion(Callback callback) {
        PlayLanding(AssetBundleNameConst::AssetName_landing_million, std::move(callback));
    }
    void LandingNewYear2019(Callback callback) {
        PlayLanding(AssetBundleNameConst::AssetName_landing_newyear_2019, std::move(callback));
    }
    void LandingValentine(Callback callback) {
        PlayLanding(AssetBundleNameConst::AssetName_landing_valentine, std::move(callback));
    }

private:
    using Start = std::function<void(MapMotionHelper& motion)>;
    void Play(const std::string& name, Callback callback, Start start);
    void PlayLanding(const std::string& name, Callback callback);
};

} // namespace Gui::Town
