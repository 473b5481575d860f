#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/Ptr.h"
#include "records/SkillCodes.h"

#include <vector>

namespace Gui::Battle {

class StatusEffectBase;

// One thing that a skill has left on a unit: a status, a buff, a barrier, a heal or cure under way.
struct BattleSkilled {
    Engine::Ptr<StatusEffectBase> StatusEffectObj; // what it does and how it shows
    // Its strength: a factor for attack and defence, seconds for speed, HP for damage and heals, what a
    // barrier can still take, a part of 1 for hit and avoid rates.
    float SkillScaleParam{};
    float SkillNowTime{}; // its age in seconds
    float SkillAllTime{}; // how long it lasts; 0 for no end
    BattleSkillType OnType{};
    Core::SkillContentKind SkillType{};
    Core::SkillStatusType SkillExcep{};
    std::vector<Core::SkillStatusType> SkillExcepRemove; // what a cure takes away or a barrier keeps off
    Core::SkillBuffType SkillBuff{};
    bool DeleteFlag{}; // over: it no longer counts and goes at the next clean-up
    bool PlayFlag{};   // it shows
};

} // namespace Gui::Battle
