#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace CoreManager::Equipment {
struct EquipmentMainMasterModel;
struct UserEquipmentModel;
} // namespace CoreManager::Equipment
namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

// Shows the name, picture and stats of a piece of equipment. Each of these widgets is optional.
class BlacksmithEquipmentParameterHandler : public Core::BaseBehaviour {
    COMPONENT(BlacksmithEquipmentParameterHandler)
public:
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using EquipmentMainMaster = Engine::Ptr<const CoreManager::Equipment::EquipmentMainMasterModel>;

    virtual void SetEquipmentInfo(const UserEquipment& userEquipmentModel);
    void SetEquipmentInfoByMaster(const EquipmentMainMaster& equipmentModel); // with the stats of a new piece

private:
    Engine::Ref<Engine::Image> m_equipmentImage, m_battleUnitType;
    Engine::Ref<Engine::Label> m_equipmentName, m_attack, m_defense, m_spEffect, m_arts;
    AssetSlot<Engine::Picture> m_picture{*this};
};

} // namespace Gui
