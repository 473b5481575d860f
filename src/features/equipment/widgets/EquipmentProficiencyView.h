#pragma once

#include "framework/BaseBehaviour.h"

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserProficiencyModel;
} // namespace CoreManager::Character
namespace CoreManager::Equipment {
struct EquipmentMainMasterModel;
}
namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

// Shows a character's proficiency with a kind of equipment (the part equipment/Proficiency).
class EquipmentProficiencyView : public Core::BaseBehaviour {
    COMPONENT(EquipmentProficiencyView)
public:
    void SetProficiencyInfo(int32_t current, int32_t max, bool isMastered);
    void SetProficiencyInfo(const CoreManager::Character::UserProficiencyModel& proficiency);
    // Shows a proficiency of 0, and how much the character needs to master equipment of this rarity.
    void SetNoProficiency(const CoreManager::Character::UserCharacterModel& character,
                          const CoreManager::Equipment::EquipmentMainMasterModel& equipment);

private:
    Engine::Ref<Engine::Image> gaugeFill;
    Engine::Ref<Engine::Label> proficiencyText, masterText;
};

} // namespace Gui
