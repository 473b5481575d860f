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
struct CharacterAwakeningSkillAbilityMasterModel;
struct CharacterAwakeningSkillMainMasterModel;
struct CharacterExSkillAbilityMasterModel;
struct CharacterExSkillMainMasterModel;
} // namespace CoreManager::Skill

namespace Gui::Battle {

struct BattleSkilled;
struct BattleSpSkillMainModel;
struct CharaDamageModel;

// Who fights: the player's characters, their helpers, enemies and bosses. The roster owns them; everybody
// else holds Refs. What a unit does next is decided twice a second (BattleCharaActionManager), and its own
// states carry it out.
class CharacterBase : public CharacterBaseEffect {
public:
    using ExSkillMain = Engine::Ptr<const CoreManager::Skill::CharacterExSkillMainMasterModel>;
    using ExSkillRows =
        std::vector<Engine::Ptr<const CoreManager::Skill::CharacterExSkillAbilityMasterModel>>;
    using AwakeningSkillMain = Engine::Ptr<const CoreManager::Skill::CharacterAwakeningSkillMainMasterModel>;
    using AwakeningSkillRows =
        std::vector<Engine::Ptr<const CoreManager::Skill::CharacterAwakeningSkillAbilityMasterModel>>;

    // Held while a skill of the command bar or of an enemy is under way: everybody else waits.
    static bool ArmySkilling;

    int32_t posIndex = 0; // its slot in the deck or wave
    bool CanAction = false;
    bool Moving = false;
    std::optional<Engine::Vector2> WalksTo; // the end of its way, while it walks in or up to somebody
    bool Attacking = false;
    float WaitedToStrike = 0; // seconds; who is called away in between goes on from there
    bool Poisoning = false;   // the damage of the present poison has begun
    bool Burning = false;
    Core::EnemyBossType BossType{}; // of plain enemies only
    float WaveSpTotalTime = 0;      // seconds of action in this wave
    float WaveSpCutTime = 0;
    std::deque<Engine::Ptr<BattleSpSkillMainModel>> SpSkillQueue; // special skills that have come up
    AttackAttr AttackDamageAttr{};                                // of the damage last worked out against it
    float ExSkillScale = 1;                                       // how much its EX skill is worth

    // Once its objects exist.
    virtual void Initialize(BattlePlayView& view, BattleUnitType unitType, CharaModelType modelType) = 0;
    virtual void UpdateProcess() {}
    // Nothing when it has no such state.
    virtual void SetActionState(::Gui::Battle::ActionState) {}
    virtual void StopAllState() {}

    virtual ExSkillMain ExSkillMaster() const = 0;
    virtual ExSkillRows ExSkillAbilities() const = 0;
    virtual AwakeningSkillMain AwakeningSkillMaster() const = 0;
    virtual AwakeningSkillRows AwakeningSkillAbilities() const = 0;
    // Before the others, when it is for skills that weaken those of the enemy.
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
    bool IsBigBoss() const { return static_cast<int32_t>(BossType) > 2; }

    // What holds on it.
    bool CheckExcepActonStop() const; // asleep or paralysed
    bool CheckExcepSkillStop() const; // silenced
    bool CheckExcepPoisonAction();    // true when the damage begins now
    bool CheckExcepBurnAction();
    void InactivePoisonAndBurn();
    void SetCharaPinchStatus(); // below three tenths of its HP it stoops

    // Hits queue up: the first is taken at once, the others a tenth of a second apart, and none during its
    // own skill. A damage of 0 is a miss.
    void AttackDamageIn(CharacterBase& attacker, int32_t damage, bool isSkill);
    void EffectDamageIn(CharacterBase& attacker, Core::SkillStatusType status, int32_t damage);
    void Absorption(int32_t damage); // what it drains from the one it has hit
    void ReturnHP(int32_t returnHP);
    void UpdateSkillGauge();

    std::string Weapon() const; // names its blows: "hand", "spear", "magicfar" …
    void PlayDamageColor();
    void SetModelShadow(bool isShown);
    void EndWalk(); // it is there at once
    // Its figure leaps at the other, strikes and comes back, all within that time; magic flies there instead.
    // The unit itself stays where it is.
    void LeapAt(const CharacterBase& target, float seconds);
    void BreakOffLeap();
    void PlayVoice(Core::CharacterVoiceType type) const;

    void SetCharaDeathBeforeAnima();
    void SetCharaDeathAfterAnima();
    void OnCreateItemDrop(Core::DropType type);

protected:
    // Its own display; then it waits out of sight.
    void ShowHud();
    void InitCharacterBase(Engine::SceneObject& self, Engine::SceneObject& model);

    bool m_canUpdate = true;

private:
    bool BeginStatusDamage(Core::SkillStatusType status, bool& hasBegun);
    void DamageIn(CharacterBase& attacker, Core::SkillStatusType status, int32_t damage, bool isSkill);
    Engine::Routine TakeHits();
    void TakeHit(const CharaDamageModel& hit);
    void HitBarrier(const Engine::Ptr<BattleSkilled>& barrier, CharaDamageModel hit);
    void DamageToUnit(const CharaDamageModel& hit);
    void ShowHpGauge();
    Engine::Routine ShowHpGaugeAwhile();
    Engine::Routine FlashRed();
    Engine::Routine FadeAway();

    Engine::RoutineHandle m_damageRoutine, m_hpBarRoutine, m_colourRoutine;
    float m_skillGaugeUpTime = 0;
    double m_flashedAt = -2; // in real seconds: a boss may not turn red too often
};

using CharacterRef = Engine::Ref<CharacterBase>;
using CharacterRefs = std::vector<CharacterRef>;

} // namespace Gui::Battle
