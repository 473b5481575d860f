#include "features/equipment/smith/RecipeView.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/widgets/BuiltinPictures.h"
#include "records/Rarity.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(RecipeView, Core::BaseBehaviour, OPTIONAL_FIELD("picture", m_equipmentImage),
               OPTIONAL_FIELD("name", m_equipmentName), OPTIONAL_FIELD("nameLimited", m_equipmentNameLimited),
               OPTIONAL_FIELD("type", m_battleUnitType), OPTIONAL_FIELD("stars", m_starImages),
               OPTIONAL_FIELD("fades", m_fadesIn));

void RecipeView::ShowEquipment(const Entry& entry) {
    const auto& equipment = *entry->EquipmentMainMaster;
    if (m_equipmentImage) {
        const auto [bundle, asset] =
            AssetBundleUtils::NamesOf(Core::ItemType::Equipment, equipment.EquipmentId);
        m_picture.ShowFrom(bundle, asset, BlacksmithContext::AddUnloadList,
                           m_fadesIn ? FadeIntoImage(m_equipmentImage, m_fade) : IntoImage(m_equipmentImage));
    }

    // The name has two labels in different colours, of which one is shown.
    const bool isLimited = m_equipmentNameLimited && !entry->EquipmentRecipeMaster->MakeDenyDate.empty();
    const auto showName = [&equipment](const Engine::Ref<Engine::Label>& label, bool isShown) {
        if (!label) return;
        label->Host().SetActive(isShown);
        label->SetText(equipment.EquipmentName);
    };
    showName(m_equipmentName, !isLimited);
    showName(m_equipmentNameLimited, isLimited);

    BuiltinPictures::ShowBattleType(m_battleUnitType, equipment.BattleUnitType);
    const int32_t stars = Core::StarsOf(equipment.EquipmentRarity);
    for (size_t index = 0; index < m_starImages.size(); ++index)
        m_starImages[index]->SetActive(static_cast<int32_t>(index) < stars);
}

Engine::Ptr<Engine::Picture> RecipeView::GetPicture() const {
    return m_equipmentImage->Sprite();
}

} // namespace Gui::Blacksmith
