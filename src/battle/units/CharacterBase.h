#pragma once

#include "battle/units/CharacterBaseEffect.h"
#include "framework/sound/CharacterVoiceType.h"
#include "records/SkillCodes.h"

#include <deque>
#include <optional>

namespace Core {
enum class DropType : int32_t;
}
namespace CoreManager::Skill {
struct BattleSpSkillMainModel;
struct CharacterAwakeningSkillAbilityMasterModel;
struct CharacterAwakeningSkillMainMasterModel;
struct CharacterExSkillAbilityMasterModel;
struct CharacterExSkillMainMasterModel;
} // namespace CoreManager::Skill

namespace Gui::Battle {

struct BattleSkilled;
struct CharaDamageModel;

// A unit in battle: one of the player's characters, a helper, an enemy or a boss. The roster owns the units;
// everything else holds Refs. BattleCharaActionManager decides twice a second what a unit does next, and the
// unit's states carry it out.
class CharacterBase : public CharacterBaseEffect {
public:
    using ExSkillMain = Engine::Ptr<const CoreManager::Skill::CharacterExSkillMainMasterModel>;
    using ExSkillRows =
        std::vector<Engine::Ptr<const CoreManager::Skill::CharacterExSkillAbilityMasterModel>>;
    using SpSkill = Engine::Ptr<CoreManager::Skill::BattleSpSkillMainModel>;
    using AwakeningSkillMain = Engine::Ptr<const CoreManager::Skill::CharacterAwakeningSkillMainMasterModel>;
    using AwakeningSkillRows =
        std::vector<Engine::Ptr<const CoreManager::Skill::CharacterAwakeningSkillAbilityMasterModel>>;

    // True while any unit's normal skill is running; all other units wait.
    static bool ArmySkilling;

    int32_t posIndex = 0; // its slot in the deck or wave
    bool CanAction = false;
    bool Moving = false;
    std::optional<Engine::Vector2> WalkDestination; // while it walks in or up to a target
    bool Attacking = false;
    float AttackWaitElapsed = 0; // seconds; kept when the unit is interrupted
    bool Poisoning = false;      // poison damage has begun since its last action
    bool Burning = false;
    Core::EnemyBossType BossType{}; // monsters and bosses only
    float WaveSpTotalTime = 0;      // seconds in this wave in which it could act
    float WaveSpCutTime = 0;
    std::deque<SpSkill> SpSkillQueue; // special skills that are due
    AttackAttr AttackDamageAttr{};    // from the last damage calculated for it
    float ExSkillScale = 1;           // what is left of its EX skill, 0 to 1

    // Called when the unit's scene objects exist.
    virtual void Initialize(BattlePlayView& view, BattleUnitType unitType, CharaModelType modelType) = 0;
    virtual void UpdateProcess() {}
    // Does nothing if the unit has no such state.
    virtual void SetActionState(::Gui::Battle::ActionState) {}
    virtual void StopAllState() {}

    virtual ExSkillMain ExSkillMaster() const = 0;
    virtual ExSkillRows ExSkillAbilities() const = 0;
    virtual AwakeningSkillMain AwakeningSkillMaster() const = 0;
    virtual AwakeningSkillRows AwakeningSkillAbilities() const = 0;
    // With isPreExec, only runs abilities that weaken the EX skills of others; that round comes first.
    virtual void ExecExSkill(bool /*isPreExec*/) {}
    bool HasExOrAwakeningSkill() const;
    bool CanPlayExSkillEffect() const;

    void InitWaveResetParam();
    void StartOnAction() { CanAction = true; }
    void PauseOnAction() { CanAction = false; }
    void SetCanUpdate(bool canUpdate) { m_canUpdate = canUpdate; }
    bool CheckAction() const; // it may act, and the battle is on
    bool IsAlive() const;
    bool IsDead() const { return !IsAlive(); }
    void Dead() { SetActionState(::Gui::Battle::ActionState::Dead); }
    bool IsBigBoss() const { return static_cast<int32_t>(BossType) > 2; } // the types above ARMY_BOSS

    // Status effects.
    bool CheckExcepActonStop() const; // asleep or paralysed
    bool CheckExcepSkillStop() const; // silenced
    bool CheckExcepPoisonAction();    // true if the damage starts now
    bool CheckExcepBurnAction();
    void InactivePoisonAndBurn();
    void SetCharaPinchStatus(); // below 30% of its HP it stoops

    // Hits are queued: the first is applied at once, the others a tenth of a second apart, and none during
    // the unit's own skill. A damage of 0 is a miss.
    void AttackDamageIn(CharacterBase& attacker, int32_t damage, bool isSkill);
    void EffectDamageIn(CharacterBase& attacker, Core::SkillStatusType status, int32_t damage);
    void Absorption(int32_t damage); // heals it by a part of the damage it has done
    void ReturnHP(int32_t returnHP);
    void UpdateSkillGauge();

    std::string Weapon() const; // names its attack effects: "hand", "spear", "magicfar" …
    void PlayDamageColor();
    void SetModelShadow(bool isShown);
    void EndWalk(); // jumps to its destination
    // The figure leaps at the target, attacks and returns within the given time; magic users and large
    // bosses stay where they are. The unit's own position doesn't change.
    void LeapAt(const CharacterBase& target, float seconds);
    void CancelLeap();
    void PlayVoice(Core::CharacterVoiceType type) const;

    void SetCharaDeathBeforeAnima();
    void SetCharaDeathAfterAnima();
    void OnCreateItemDrop(Core::DropType type);

protected:
    // Creates the unit's own display, then hides the unit until it appears.
    void ShowHud();
    void InitCharacterBase(Engine::SceneObject& self, Engine::SceneObject& model);

    bool m_canUpdate = true;

private:
    bool BeginStatusDamage(Core::SkillStatusType status, bool& hasBegun);
    void DamageIn(CharacterBase& attacker, Core::SkillStatusType status, int32_t damage, bool isSkill);
    Engine::Routine TakeHits();
    void TakeHit(const CharaDamageModel& hit);
    void CountHit(const CharaDamageModel& hit);
    void HitBarrier(const Engine::Ptr<BattleSkilled>& barrier, CharaDamageModel hit);
    void DamageToUnit(const CharaDamageModel& hit);
    void ShowHpGauge();
    Engine::Routine ShowHpGaugeAwhile();
    Engine::Routine FlashRed();
    Engine::Routine FadeAway();

    Engine::RoutineHandle m_damageRoutine, m_hpBarRoutine, m_colourRoutine;
    float m_skillGaugeUpTime = 0;
    double m_flashedAt = -2; // in real seconds; limits how often a boss flashes red
};

using CharacterRef = Engine::Ref<CharacterBase>;
using CharacterRefs = std::vector<CharacterRef>;

} // namespace Gui::Battle
