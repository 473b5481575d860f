#include "features/equipment/widgets/BlacksmithEquipmentParameterHandler.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Label.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/BuiltinPictures.h"

namespace Gui {

COMPONENT_TYPE(BlacksmithEquipmentParameterHandler, Core::BaseBehaviour,
               OPTIONAL_FIELD("picture", m_equipmentImage), OPTIONAL_FIELD("name", m_equipmentName),
               OPTIONAL_FIELD("attack", m_attack), OPTIONAL_FIELD("defense", m_defense),
               OPTIONAL_FIELD("effect", m_spEffect), OPTIONAL_FIELD("arts", m_arts),
               OPTIONAL_FIELD("type", m_battleUnitType));

void BlacksmithEquipmentParameterHandler::SetEquipmentInfo(const UserEquipment& userEquipmentModel) {
    const auto& equipment = *userEquipmentModel;
    const auto write = [](const Engine::Ref<Engine::Label>& label, const std::string& text) {
        if (label) label->SetText(text);
    };
    if (m_equipmentImage) {
        const auto names = AssetBundleUtils::NamesOf(Core::ItemType::Equipment, equipment.MasterId);
        m_picture.ShowFrom(names.Bundle, names.Asset, /*addUnloadList=*/{}, IntoImage(m_equipmentImage));
    }
    const std::string& name = equipment.MainMaster->EquipmentName;
    write(m_equipmentName,
          equipment.AwakeningCount == 0 ? name : Engine::Format("{0}+{1}", name, equipment.AwakeningCount));
    write(m_attack, std::to_string(equipment.Atk()));
    write(m_defense, std::to_string(equipment.Def()));
    write(m_spEffect, equipment.GetEquipmentSpEffectLabel());
    write(m_arts, equipment.GetArtLabel());
    BuiltinPictures::ShowBattleType(m_battleUnitType, equipment.MainMaster->BattleUnitType);
}

void BlacksmithEquipmentParameterHandler::SetEquipmentInfoByMaster(
    const EquipmentMainMaster& equipmentModel) {
    const auto piece = Engine::MakePtr<CoreManager::Equipment::UserEquipmentModel>();
    piece->MasterId = equipmentModel->EquipmentId;
    piece->MainMaster = equipmentModel;
    SetEquipmentInfo(piece);
}

} // namespace Gui
