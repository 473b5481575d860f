#include "features/equipment/widgets/BlacksmithEquipmentThumbnailHandler.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/BuiltinPictures.h"
#include "framework/ComponentUtils.h"
#include "records/Rarity.h"

namespace Gui {

COMPONENT_TYPE(BlacksmithEquipmentThumbnailHandler, Core::BaseBehaviour, FIELD("picture", m_equipmentImage),
               FIELD("content", m_equipmentCG), OPTIONAL_FIELD("count", m_awakeningCount),
               OPTIONAL_FIELD("type", m_battleUnitType), OPTIONAL_FIELD("frame", m_frame),
               OPTIONAL_FIELD("stars", m_starImages), OPTIONAL_FIELD("worn", m_mask_isMe),
               OPTIONAL_FIELD("selected", m_selectMask), OPTIONAL_FIELD("lock", m_isLockIcon));

using Core::ComponentUtils;

void BlacksmithEquipmentThumbnailHandler::SetEquipmentInfo(const UserEquipment& equipment) {
    m_userEquipmentModel = equipment;
    const auto names = AssetBundleUtils::NamesOf(Core::ItemType::Equipment, equipment->MasterId);
    const auto fadeIn = [this](const Engine::Ptr<Engine::Picture>& picture) {
        IntoImage(m_equipmentImage)(picture);
        m_fade.Kill();
        m_equipmentCG->SetAlpha(0);
        if (picture) m_fade = m_equipmentCG->FadeTo(m_opacity, 0.3f).SetEase(Engine::Ease::Linear);
    };
    m_picture.ShowFrom(names.Bundle, names.Asset, /*addUnloadList=*/{}, fadeIn);

    if (m_mask_isMe) m_mask_isMe->Host().SetActive(!equipment->CharacterCd.empty());
    if (m_awakeningCount) {
        m_awakeningCount->Host().SetActive(equipment->AwakeningCount != 0);
        m_awakeningCount->SetText("+" + std::to_string(equipment->AwakeningCount));
    }

    BuiltinPictures::ShowBattleType(m_battleUnitType, equipment->MainMaster->BattleUnitType);
    BuiltinPictures::ShowFrame(m_frame, equipment->MainMaster->EquipmentRarity);
    const int32_t stars = Core::StarsOf(equipment->MainMaster->EquipmentRarity);
    for (size_t index = 0; index < m_starImages.size(); ++index)
        m_starImages[index]->SetActive(static_cast<int32_t>(index) < stars);
    ActiveEquipmentItem(true);
}

void BlacksmithEquipmentThumbnailHandler::SwitchSelectStatus(bool isSelected) {
    ComponentUtils::SafeSetActive(m_selectMask, isSelected);
}

void BlacksmithEquipmentThumbnailHandler::SwitItemLockStatus(bool isLocked) {
    if (!m_isLockIcon) return;
    m_isLockIcon->SetActive(isLocked);
    const float opacity = isLocked ? 0.5f : 1;
    if (m_opacity == opacity) return; // a running fade-in already leads there
    m_opacity = opacity;
    m_fade.Kill();
    m_equipmentCG->SetAlpha(opacity);
}

void BlacksmithEquipmentThumbnailHandler::ActiveEquipmentItem(bool isActive) {
    Host().SetActive(isActive);
}

} // namespace Gui
