#include "features/growth/BarrackLimitupViewParams.h"

#include "features/character/records/UserCharacterModel.h"

namespace Gui::Barrack {

BarrackLimitupViewParams::BarrackLimitupViewParams(
    const CoreManager::Character::UserCharacterModel& character)
    : ExceedLimitCount(character.ExceedLimitCount), Level(character.Level), Total(character.Total()),
      Hp(character.Hp()), Attack(character.Atk()), Defense(character.Def()),
      ExSkillLevel(character.ExSkillLevel()), SkillFrameAmount(character.SkillReleaseCount()) {
    const int32_t places = character.EquipFrameCount();
    for (int32_t place = 0;
         place < places && character.GetEquipmentFrameReleaseLevel(place) <= character.Level; ++place)
        EquipFrameAmount = place + 1;
}

} // namespace Gui::Barrack
