#pragma once

#include "battle/rules/BattleSkilled.h"
#include "engine/Ref.h"
#include "records/CharacterTypes.h"

namespace Gui::Battle {

class CharacterBase;

// The effects that skills have left on a unit. Those of normal and special skills run out and can be removed.
// Those of EX and awakening skills are kept separately and last until the unit falls; only their barriers can
// be used up.
//
//     unit.CharaParam->GetExcep().HasStatus(Core::SkillStatusType::Sleepiness)
class BattleSkillException {
public:
    using Entry = Engine::Ptr<BattleSkilled>;
    using Entries = std::vector<Entry>;

    explicit BattleSkillException(CharacterBase& unit);

    // Returns the entries from one kind of skill, or from all, with the oldest of each kind first.
    Entries GetBattleSkilledList(BattleSkillType type) const;

    // Returns the first active entry of a kind, or null. For ExceptionIn, the status has to match as well;
    // for BuffUp and Debuff, the buff.
    Entry GetSkillExcepAndBuffSkill(BattleSkillType type, Core::SkillContentKind kind,
                                    Core::SkillStatusType status, Core::SkillBuffType buff) const;
    Entry GetStatus(Core::SkillStatusType status) const; // from normal and special skills
    bool HasStatus(Core::SkillStatusType status) const { return static_cast<bool>(GetStatus(status)); }
    bool CheckCharacterBuffAndExcepIn(BattleSkillType type, Core::SkillContentKind kind) const;
    // Returns the strength of the first such buff, or defaultValue.
    float GetBuffValue(BattleSkillType type, Core::SkillContentKind kind, Core::SkillBuffType buff,
                       float defaultValue) const;

    // Return the barriers against hits of an attribute, or against statuses, in the order in which they are
    // used up.
    Entries GetHPBarrierList(Core::AttackAttribute attribute) const;
    Entries GetStateBarrierList() const;

    // Adds an entry and creates its StatusEffectObj. Entries of a kind that has none are ignored.
    void AddBattleSkilled(BattleSkilled entry);
    // Raises an entry's strength and duration, but never lowers them. Its elapsed time isn't reset, and an
    // expired entry stays expired.
    void UpdateBattleSkilled(BattleSkilled& entry, float scale, float seconds);
    void PlayAllSkillEffect(BattleSkillType type); // shows those that aren't shown yet

    // Ages the entries of normal and special skills, and ends each a second after its duration. Not called
    // during skills, or while the unit's CanAction is false.
    void AdvanceTime(float seconds);
    void CharaRemoveExcepAndBuffFromUI(Core::SkillStatusType status); // ends a status
    void CharaBuffOutSkill(const Entries& entries);                   // ends the given entries
    void CharaRemoveExcepAndBuffFromList();                           // removes the ended entries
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
