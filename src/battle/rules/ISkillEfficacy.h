#pragma once

#include "battle/rules/BattleSkillTargetModel.h"

namespace Gui::Battle {

// What an ability does to its targets, by its kind.
class ISkillEfficacy {
public:
    virtual ~ISkillEfficacy() = default;
    virtual void Execute(CharacterBase& invoker, const BattleSkillTargetModel& ability) const = 0;

    static const ISkillEfficacy& GetEfficacy(Core::SkillContentKind kind);
};

// An ability in numbers at the level of its skill.
struct SkillEfficacyModel {
    Core::SkillContentKind skillType{};
    Core::SkillBuffType contentsBuff{};
    Core::SkillRecoveryType contentsRecovery{};
    std::vector<Core::SkillStatusType> skillContentKeys;
    float skillScaleParam{};
    float skillTimeParam{}; // seconds; 0 for no end
    float skillHitParam{};  // a chance in thousandths

    explicit SkillEfficacyModel(const BattleSkillTargetModel& ability);
};

} // namespace Gui::Battle
