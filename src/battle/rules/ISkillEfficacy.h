#pragma once

#include "battle/rules/BattleSkillTargetModel.h"

namespace Gui::Battle {

// The effect of one kind of ability on its targets.
class ISkillEfficacy {
public:
    virtual ~ISkillEfficacy() = default;
    virtual void Execute(CharacterBase& invoker, const BattleSkillTargetModel& ability) const = 0;

    static const ISkillEfficacy& GetEfficacy(Core::SkillContentKind kind);
};

// The values of an ability at its skill's current level.
struct SkillEfficacyModel {
    Core::SkillContentKind skillType{};
    Core::SkillBuffType contentsBuff{};
    Core::SkillRecoveryType contentsRecovery{};
    std::vector<Core::SkillStatusType> skillContentKeys;
    float skillScaleParam{};
    float skillTimeParam{}; // seconds; 0 for unlimited
    float skillHitParam{};  // a chance in thousandths

    explicit SkillEfficacyModel(const BattleSkillTargetModel& ability);
};

} // namespace Gui::Battle
