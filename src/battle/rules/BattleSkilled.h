#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/Ptr.h"
#include "records/SkillCodes.h"

#include <vector>

namespace Gui::Battle {

class StatusEffectBase;

// An effect that a skill has left on a unit: a status, a buff, a barrier, or a heal or cure in progress.
struct BattleSkilled {
    Engine::Ptr<StatusEffectBase> StatusEffectObj; // its behaviour and looks
    // Its strength: a factor for attack and defence, seconds for speed, HP for damage and heals, the hits or
    // damage that a barrier can still take, a fraction of 1 for hit and avoid rates.
    float SkillScaleParam{};
    float SkillNowTime{}; // its age in seconds
    float SkillAllTime{}; // its duration; 0 for unlimited
    BattleSkillType OnType{};
    Core::SkillContentKind SkillType{};
    Core::SkillStatusType SkillExcep{};
    std::vector<Core::SkillStatusType> SkillExcepRemove; // statuses that a cure removes or a barrier blocks
    Core::SkillBuffType SkillBuff{};
    bool DeleteFlag{}; // ended; no longer counts, and is removed at the next clean-up
    bool PlayFlag{};   // it is being shown
};

} // namespace Gui::Battle
