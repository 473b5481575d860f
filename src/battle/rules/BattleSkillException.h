#pragma once

#include "battle/rules/BattleSkilled.h"
#include "engine/Ref.h"
#include "records/CharacterTypes.h"

namespace Gui::Battle {

class CharacterBase;

// All that lies on a unit. What came from normal and special skills, from EX skills and from awakening skills
// is kept apart: the first grows old and can be taken away, the others stay until the unit falls.
//
//     unit.CharaParam->GetExcep().HasStatus(Core::SkillStatusType::Sleepiness)
class BattleSkillException {
public:
    using Entry = Engine::Ptr<BattleSkilled>;
    using Entries = std::vector<Entry>;

    explicit BattleSkillException(CharacterBase& unit);

    // Everything of one kind of skill, or of All, in the order in which it came.
    Entries GetBattleSkilledList(BattleSkillType type) const;

    // The first of its kind that still counts: of this status for ExceptionIn, of this buff for BuffUp and
    // Debuff. Missing without one.
    Entry GetSkillExcepAndBuffSkill(BattleSkillType type, Core::SkillContentKind kind,
                                    Core::SkillStatusType status, Core::SkillBuffType buff) const;
    Entry GetStatus(Core::SkillStatusType status) const; // from normal and special skills
    bool HasStatus(Core::SkillStatusType status) const { return static_cast<bool>(GetStatus(status)); }
    bool CheckCharacterBuffAndExcepIn(BattleSkillType type, Core::SkillContentKind kind) const;
    // How strong the first such buff is.
    float GetBuffValue(BattleSkillType type, Core::SkillContentKind kind, Core::SkillBuffType buff,
                       float withoutOne) const;

    // Barriers in the order in which they stand in the way: of a hit of this attribute, of statuses.
    Entries GetHPBarrierList(Core::AttackAttribute attribute) const;
    Entries GetStateBarrierList() const;

    void AddBattleSkilled(BattleSkilled entry); // it gets its behaviour here; one without any is dropped
    // Only ever makes it stronger and longer, and doesn't start its time anew. One that has run out stays so.
    void UpdateBattleSkilled(BattleSkilled& entry, float scale, float seconds);
    void PlayAllSkillEffect(BattleSkillType type); // starts what doesn't show yet

    // Half a second in which the unit could act.
    void GrowOlder(float seconds);
    void CharaRemoveExcepAndBuffFromUI(Core::SkillStatusType status); // ends a status
    void CharaBuffOutSkill(const Entries& entries);                   // ends these
    void CharaRemoveExcepAndBuffFromList();                           // lets go of what is over
    void CharaDeathRemoveAllSkill();

private:
    Entries& ListOf(BattleSkillType type);
    const Entries& ListOf(BattleSkillType type) const {
        return const_cast<BattleSkillException*>(this)->ListOf(type);
    }

    CharacterBase& m_unit;
    Entries m_skills, m_exSkills, m_awakeningSkills;
};

} // namespace Gui::Battle
