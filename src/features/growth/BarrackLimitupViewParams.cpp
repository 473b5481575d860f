#include "features/growth/BarrackLimitupViewParams.h"

#include "features/character/records/UserCharacterModel.h"

namespace Gui::Barrack {

BarrackLimitupViewParams::BarrackLimitupViewParams(
    const CoreManager::Character::UserCharacterModel& character)
    : ExceedLimitCount(character.ExceedLimitCount), Level(character.Level), Total(character.Total()),
      Hp(character.Hp()), Attack(character.Atk()), Defense(character.Def()),
      ExSkillLevel(character.ExSkillLevel()), SkillFrameAmount(character.SkillReleaseCount()) {
    const int32_t slots = character.EquipFrameCount();
    for (int32_t slot = 0; slot < slots; ++slot) {
        if (character.GetEquipmentFrameReleaseLevel(slot) > character.Level) break;
        EquipFrameAmount = slot + 1;
    }
}

} // namespace Gui::Barrack
