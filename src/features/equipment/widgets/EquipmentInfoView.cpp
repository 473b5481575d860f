#include "features/equipment/widgets/EquipmentInfoView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/BuiltinPictures.h"
#include "features/equipment/widgets/EquipmentProficiencyView.h"
#include "framework/ComponentUtils.h"
#include "texts/EquipmentMessages.h"

namespace Gui {

COMPONENT_TYPE(EquipmentInfoView, Core::BaseBehaviour, OPTIONAL_FIELD("content", m_dataPanelCG),
               FIELD("name", m_equipmentNameAndAwakingCount), FIELD("attack", m_attack),
               FIELD("defense", m_defense), FIELD("effect", m_spEffect), FIELD("arts", m_quality),
               FIELD("type", m_battleUnitType), OPTIONAL_FIELD("lock", m_equipmentLockButton),
               OPTIONAL_FIELD("locked", m_equipmentLockIcon),
               OPTIONAL_FIELD("unlocked", m_equipmentUnlockIcon),
               OPTIONAL_FIELD("levelup", m_equipmentBuildupButton), OPTIONAL_FIELD("wearer", m_charaInfoTF),
               OPTIONAL_FIELD("nobody", m_noEquipMessage), OPTIONAL_FIELD("icon", m_characterInfo),
               OPTIONAL_FIELD("level", m_characterLevel), OPTIONAL_FIELD("total", m_characterTotalStatus),
               OPTIONAL_FIELD("nickname", m_characterPositionName),
               OPTIONAL_FIELD("characterName", m_characterName),
               OPTIONAL_FIELD("detail", m_charaDetailButton),
               OPTIONAL_FIELD("proficiency", m_equippedProficiencyView));

using Core::ComponentUtils;
using Engine::Format;

void EquipmentInfoView::SetEquipmentInfo(const UserEquipment& userEquipmentModel,
                                         const UserCharacter& equipUserCharacterModel,
                                         const UserProficiency& proficiency,
                                         const UnloadListAction& addUnloadList) {
    m_proficiancyModel = proficiency;
    SetEquipmentInfo(userEquipmentModel, equipUserCharacterModel, addUnloadList);
}

void EquipmentInfoView::SetEquipmentInfo(const UserEquipment& userEquipmentModel,
                                         const UserCharacter& equipUserCharacterModel,
                                         const UnloadListAction& addUnloadList) {
    m_userEquipmentModel = userEquipmentModel;
    m_equipUserCharacterModel = equipUserCharacterModel;
    const auto& equipment = *userEquipmentModel;
    m_equipmentNameAndAwakingCount->SetText(Format(MessageConstants::EquipmentSkillNameAndCount,
                                                   equipment.MainMaster->EquipmentName,
                                                   equipment.AwakeningCount));
    m_attack->SetText(std::to_string(equipment.Atk()));
    m_defense->SetText(std::to_string(equipment.Def()));
    m_spEffect->SetText(equipment.GetEquipmentSpEffectLabel());
    m_quality->SetText(equipment.GetArtLabel());
    BuiltinPictures::ShowBattleType(m_battleUnitType, equipment.MainMaster->BattleUnitType);
    SetLockStatus();
    SetCharacterInfo(addUnloadList);
    if (m_dataPanelCG) FadeInAgain(*m_dataPanelCG);
}

void EquipmentInfoView::SetLockStatus() {
    if (!m_equipmentLockIcon || !m_equipmentUnlockIcon) return;
    m_equipmentLockIcon->SetActive(m_userEquipmentModel->IsProtect != 0);
    m_equipmentUnlockIcon->SetActive(m_userEquipmentModel->IsProtect == 0);
}

void EquipmentInfoView::ShowTotalOfWearer(int32_t total) {
    if (m_characterTotalStatus) m_characterTotalStatus->SetText(Format("総合：{0}", total));
}

void EquipmentInfoView::SetCharacterInfo(const UnloadListAction& addUnloadList) {
    const bool isWorn = static_cast<bool>(m_equipUserCharacterModel);
    if (isWorn) SetProficiencyInfo();
    if (!m_characterInfo) return;
    ComponentUtils::SafeSetActive(m_charaInfoTF, isWorn);
    ComponentUtils::SafeSetActive(m_noEquipMessage, !isWorn);
    ComponentUtils::SafeSetActive(m_charaDetailButton, isWorn);
    if (!isWorn) return;
    const auto& character = *m_equipUserCharacterModel;
    m_characterInfo->SetCharacterInfo(character.MainMaster, addUnloadList);
    if (m_characterLevel) m_characterLevel->SetText(Format("Lv {0}", character.Level));
    ShowTotalOfWearer(character.Total());
    if (m_characterPositionName) {
        m_characterPositionName->Host().SetActive(!character.MainMaster->Nickname.empty());
        m_characterPositionName->SetText(character.MainMaster->Nickname);
    }
    if (m_characterName) m_characterName->SetText(character.MainMaster->CharacterName);
}

void EquipmentInfoView::SetProficiencyInfo() {
    if (!m_equippedProficiencyView) return;
    if (m_proficiancyModel)
        m_equippedProficiencyView->SetProficiencyInfo(*m_proficiancyModel);
    else
        m_equippedProficiencyView->SetNoProficiency(*m_equipUserCharacterModel,
                                                    *m_userEquipmentModel->MainMaster);
}

void EquipmentInfoView::SetOnClickEvent(std::function<void(const UserCharacter& wearer)> onClickDetail) {
    if (m_charaDetailButton)
        Listen(m_charaDetailButton,
               [this, call = std::move(onClickDetail)] { call(m_equipUserCharacterModel); });
}

void EquipmentInfoView::SetOnClickEvent(std::function<void(const UserEquipment& equipment)> onClickLevelup) {
    if (m_equipmentBuildupButton)
        Listen(m_equipmentBuildupButton,
               [this, call = std::move(onClickLevelup)] { call(ShownEquipment()); });
}

void EquipmentInfoView::SetOnClickEvent(std::function<void(const std::string& objectCd)> onClickLock) {
    if (m_equipmentLockButton)
        Listen(m_equipmentLockButton,
               [this, call = std::move(onClickLock)] { call(ShownEquipment()->ObjectCd); });
}

void EquipmentInfoView::SetActiveEquipmentBuildupButton(bool isActive) {
    ComponentUtils::SafeSetActive(m_equipmentBuildupButton, isActive);
}

} // namespace Gui
