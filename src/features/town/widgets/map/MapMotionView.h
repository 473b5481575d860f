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

// Celebrates over the whole screen what happens in the town. Each motion is fetched when it is needed and
// goes when it is over; one that doesn't come is over at once. Touches are up to the caller.
class MapMotionView : public Core::BaseBehaviour {
    COMPONENT(MapMotionView)
public:
    using FacilityModel = CoreManager::Town::UserFacilityModel;

    void OpenProposalSkillLevelUpMotion(int32_t characterAssetName, const std::string& skillName,
                                        const std::string& skillDescription, int32_t fromLevel,
                                        int32_t toLevel, Callback callback = {});
    // The callback hears whether the player wants to go to the blacksmith.
    void OpenEquipmentRecipeSuggest(int32_t characterAssetName,
                                    const CoreManager::Equipment::EquipmentMainMasterModel& equipment,
                                    std::function<void(bool isBlacksmithWanted)> callback);
    void BuildingSuggest(const std::string& facilityAssetName, Callback callback); // a new building
    void BuildingLevelUpSuggest(const FacilityModel& before, const FacilityModel& after, Callback callback);
    void PeopleGrowth(int32_t amount, int32_t motionLevel, Callback callback);
    // The action rebuilds the map behind the motion and runs what it is given when all stands.
    using MapLoadingAction = std::function<void(Callback done)>;
    void TownMapLevelUp(Callback callback, MapLoadingAction mapLoadingAction);

    // On special days, when the player comes home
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
