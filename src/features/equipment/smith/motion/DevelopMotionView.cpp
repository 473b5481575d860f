#include "features/equipment/smith/motion/DevelopMotionView.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "ui/effects/MotionHelper.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(DevelopMotionView, Core::BaseBehaviour);

namespace {

void ShowPicture(MotionHelper& motion, const std::string& place, Core::ItemType type, int32_t id) {
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(type, id);
    motion.ShowPicture(place, bundle, asset);
}

} // namespace

void DevelopMotionView::OpenDevelopMotion(int32_t equipmentId, const Materials& materialItemIds,
                                          Callback callback) {
    MotionHelper::Play(
        *this, AssetBundleNameConst::AssetName_blacksmith_develop_equipment_motion,
        [=](MotionHelper& motion) {
            ShowPicture(motion, "Equipment", Core::ItemType::Equipment, equipmentId);
            for (size_t index = 0; index < materialItemIds.size(); ++index) {
                const int32_t item = materialItemIds[index];
                const std::string place = "Material" + std::to_string(index + 1);
                motion.Show(place, item > 0);
                if (item > 0) ShowPicture(motion, place, Core::ItemType::EquipmentMaterial, item);
            }
        },
        std::move(callback));
}

void DevelopMotionView::OpenLevelupMotion(int32_t equipmentId, Callback callback) {
    MotionHelper::Play(
        *this, AssetBundleNameConst::AssetName_blacksmith_levelup_equipment_motion,
        [=](MotionHelper& motion) {
            for (const char* place : {"Equipment", "Glow"})
                ShowPicture(motion, place, Core::ItemType::Equipment, equipmentId);
        },
        std::move(callback));
}

} // namespace Gui::Blacksmith
