#include "features/equipment/smith/RecipeView.h"

#include "bundles/AssetBundleUtils.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/smith/BlacksmithContext.h"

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
    const bool isLimited = m_equipmentNameLimited && !entry->EquipmentRecipeMaster->MakeDenyDate.empty();
    for (const auto& [label, isShown] :
         {std::pair(m_equipmentName, !isLimited), std::pair(m_equipmentNameLimited, isLimited)}) {
        if (!label) continue;
        label->Host().SetActive(isShown);
        label->SetText(equipment.EquipmentName);
    }
    if (m_battleUnitType)
        m_battleUnitType->SetSprite(Engine::Resources::Load<Engine::Picture>(Engine::Format(
            ImageResourcesPathConstants::CharacterBattleTypeIcon_N_Path, equipment.BattleUnitType)));
    for (size_t star = 0; star < m_starImages.size(); ++star)
        m_starImages[star]->SetActive(static_cast<int32_t>(star) < equipment.EquipmentRarity / 10);
}

Engine::Ptr<Engine::Picture> RecipeView::GetPicture() const {
    return m_equipmentImage->Sprite();
}

} // namespace Gui::Blacksmith
