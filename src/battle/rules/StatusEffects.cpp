#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleConstant.h"
#include "battle/rules/DamageUtils.h"
#include "battle/rules/SkillUtilsBase.h"
#include "battle/rules/StatusEffectBase.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/CharacterBase.h"
#include "engine/Log.h"
#include "framework/EnumUtils.h"
#include "framework/IntegerUtils.h"

#include <cmath>

namespace Gui::Battle {

using enum Core::SkillContentKind;
using Core::SkillStatusType;

StatusEffectBase::StatusEffectBase(CharacterBase& character) : Character(character) {}

namespace {

using Entry = StatusEffectBase::Entry;
using Unit = Engine::Ref<CharacterBase>;

int32_t RoundDownHp(float value) {
    return Core::IntegerUtils::Truncate(std::floor(value));
}

void Show(CharacterBase& unit, const std::string& effect, const std::string& icon) {
    unit.Screen().StartExcpEffect(unit, effect, icon, {});
}

void Hide(CharacterBase& unit, const std::string& effect, const std::string& icon) {
    unit.Screen().StopExcdepEffectAndUI(unit, effect, icon);
}

// Shows an effect and an icon until it ends.
class LastingEffect : public StatusEffectBase {
public:
    LastingEffect(CharacterBase& character, std::string effect, std::string icon)
        : StatusEffectBase(character), m_effect(std::move(effect)), m_icon(std::move(icon)) {}

    void StartEffectAndImage(const Entry&) override { Show(*Character, m_effect, m_icon); }
    void RemoveEffect(const Entry& entry) override {
        if (entry->DeleteFlag) return;
        entry->DeleteFlag = true;
        Hide(*Character, IsShared(&LastingEffect::m_effect) ? "" : m_effect,
             IsShared(&LastingEffect::m_icon) ? "" : m_icon);
        ExitEffect();
    }

protected:
    virtual void ExitEffect() {}

private:
    // Returns whether another effect on the unit has the same look: all kinds of barriers share one shield.
    bool IsShared(std::string LastingEffect::*look) const {
        const auto all = Character->CharaParam->GetExcep().GetBattleSkilledList(BattleSkillType::All);
        return std::ranges::any_of(all, [&](const Entry& other) {
            const auto lasting = dynamic_cast<const LastingEffect*>(other->StatusEffectObj.Get());
            return lasting && other->PlayFlag && !other->DeleteFlag && lasting->*look == this->*look;
        });
    }

    std::string m_effect;
    std::string m_icon;
};

class BuffStatusEffect : public LastingEffect {
public:
    BuffStatusEffect(CharacterBase& character, bool isUp, Core::SkillBuffType buff)
        : LastingEffect(character, isUp ? "ef_com_buff" : "ef_com_debuff",
                        std::string(Core::EnumUtils::GetName(buff)) + (isUp ? "Up" : "Down")) {}
};

class BuffSpeedStatusEffect : public BuffStatusEffect {
public:
    using BuffStatusEffect::BuffStatusEffect;

    void StartEffectAndImage(const Entry& entry) override {
        DamageUtils::GetSpeedValue(*Character);
        BuffStatusEffect::StartEffectAndImage(entry);
    }

protected:
    void ExitEffect() override { DamageUtils::GetSpeedValue(*Character); }
};

// Poison and burns.
class DamageStatusEffect : public LastingEffect {
public:
    using LastingEffect::LastingEffect;

    void StartEffectAndImage(const Entry& entry) override {
        Character->SetCharaPinchStatus();
        LastingEffect::StartEffectAndImage(entry);
    }
    void BeginDamage(const Entry& entry) override { Character->StartRoutine(StartDamage(Character, entry)); }

protected:
    void ExitEffect() override { Character->SetCharaPinchStatus(); }

private:
    // Hits even if the poison or burn has ended by then, but not during a skill.
    static Engine::Routine StartDamage(Unit unit, Entry entry) {
        co_await Engine::Seconds(BattleConstant::WaitForTwoSecond);
        if (!unit || unit->IsDead() || CharacterBase::ArmySkilling || entry->SkillScaleParam <= 0) co_return;
        if (unit->ActionState == ActionState::Skill || unit->Animator->CurrentAnimationName() == "skill")
            co_return;
        unit->AttackDamageAttr = AttackAttr::Normal;
        unit->EffectDamageIn(*unit, entry->SkillExcep, RoundDownHp(entry->SkillScaleParam));
        DamageUtils::CheckDead(unit);
    }
};

class SleepinessStatusEffect : public LastingEffect {
public:
    using LastingEffect::LastingEffect;

    void StartEffectAndImage(const Entry& entry) override {
        Character->AnimationState->SetParameter("isSleep", true);
        LastingEffect::StartEffectAndImage(entry);
    }

protected:
    void ExitEffect() override {
        Character->AnimationState->SetParameter("isSleep", false);
        // Dead units don't wake up, and a walk, attack or skill in progress ends by itself.
        const std::string& movement = Character->Animator->CurrentAnimationName();
        const bool isBusy = Character->ActionState == ActionState::Skill || movement == "walk_battle" ||
                            movement == "attack01" || movement == "attack02" || movement == "special";
        if (Character->IsAlive() && !isBusy) Character->SetActionState(ActionState::Idle);
    }
};

class ConfusionStatusEffect : public LastingEffect {
public:
    using LastingEffect::LastingEffect;

    void StartEffectAndImage(const Entry& entry) override {
        Character->AnimationState->SetParameter("isConfuse", true);
        LastingEffect::StartEffectAndImage(entry);
    }

protected:
    void ExitEffect() override { Character->AnimationState->SetParameter("isConfuse", false); }
};

// Blocks hits or statuses. Number limits how many it blocks, Endurance how much damage; Time only limits how
// long it lasts.
class BarrierEffect : public LastingEffect {
public:
    enum class Wear { Number, Endurance, Time };

    BarrierEffect(CharacterBase& character, Wear wear, std::string effect, std::string exitEffectName,
                  Core::SkillContentKind kind)
        : LastingEffect(character, std::move(effect), std::string(Core::EnumUtils::GetName(kind))),
          m_wear(wear), m_exitEffectName(std::move(exitEffectName)) {}

    bool DamageToBarrier(const Entry& entry, int32_t damage) override {
        if (m_wear == Wear::Time) return false; // hits don't wear it out
        entry->SkillScaleParam -= m_wear == Wear::Number ? 1 : static_cast<float>(damage);
        if (entry->SkillScaleParam > 0) return false;
        Character->CharaParam->GetExcep().CharaBuffOutSkill({entry});
        return true;
    }

protected:
    void ExitEffect() override { Show(*Character, m_exitEffectName, ""); }

private:
    Wear m_wear;
    std::string m_exitEffectName;
};

// Does its work and then ends by itself, whatever happens to the unit in the meantime.
class PassingEffect : public StatusEffectBase {
public:
    using StatusEffectBase::StatusEffectBase;

protected:
    static void End(CharacterBase& unit, const char* effect, const Entry& entry) {
        Hide(unit, effect, "");
        entry->DeleteFlag = true;
        unit.CharaParam->GetExcep().CharaRemoveExcepAndBuffFromList();
    }
};

class HealHPStatusEffect : public PassingEffect {
public:
    explicit HealHPStatusEffect(CharacterBase& character) : PassingEffect(character) {}

    void StartEffectAndImage(const Entry& entry) override {
        Show(*Character, EfName, "");
        Character->StartRoutine(SetCharacterHpBack(Character, entry));
    }

private:
    static constexpr const char* EfName = "ef_com_heal";

    static Engine::Routine SetCharacterHpBack(Unit unit, Entry entry) {
        if (unit->IsAlive()) unit->ReturnHP(RoundDownHp(entry->SkillScaleParam));
        co_await Engine::Seconds(BattleConstant::WaitForTwoSecond);
        if (unit) End(*unit, EfName, entry);
    }
};

// Removes buffs, debuffs or statuses, a second after it was applied.
class RemovalEffect : public PassingEffect {
public:
    RemovalEffect(CharacterBase& character, const char* efName) : PassingEffect(character), EfName(efName) {}

    void StartEffectAndImage(const Entry& entry) override {
        Show(*Character, EfName, "");
        Character->StartRoutine(SetCharacterExcepBack(Character, entry, EfName));
    }

private:
    static Engine::Routine SetCharacterExcepBack(Unit unit, Entry entry, const char* efName) {
        co_await Engine::Seconds(BattleConstant::WaitForOneSecond);
        if (!unit) co_return;
        End(*unit, efName, entry);
        BattleSkillException& excep = unit->CharaParam->GetExcep();
        BattleSkillException::Entries removed = excep.GetBattleSkilledList(BattleSkillType::Skill);
        std::erase_if(removed, [&](const Entry& other) { return !IsRemoved(*entry, *other); });
        for (const Entry& other : removed)
            Engine::Log::Debug(std::string(Core::EnumUtils::GetName(other->SkillBuff)) +
                               std::string(Core::EnumUtils::GetName(other->OnType)));
        excep.CharaBuffOutSkill(removed);
    }

    static bool IsRemoved(const BattleSkilled& removal, const BattleSkilled& other) {
        if (removal.SkillType == ExceptionOut)
            return other.SkillType == ExceptionIn &&
                   std::ranges::count(removal.SkillExcepRemove, other.SkillExcep) > 0;

        const Core::SkillContentKind removedKind = removal.SkillType == BuffUpOut ? BuffUp : Debuff;
        const bool removesAll = removal.SkillBuff == Core::SkillBuffType::None;
        return other.SkillType == removedKind && (removesAll || removal.SkillBuff == other.SkillBuff);
    }

    const char* EfName;
};

Engine::Ptr<StatusEffectBase> CreateStatus(SkillStatusType status, CharacterBase& unit) {
    using enum SkillStatusType;
    switch (status) {
    case Poison:
        return Engine::MakePtr<DamageStatusEffect>(unit, "ef_se_poison", "Poison");
    case Burn:
        return Engine::MakePtr<DamageStatusEffect>(unit, "ef_se_burn", "Burn");
    case Sleepiness:
        return Engine::MakePtr<SleepinessStatusEffect>(unit, "ef_se_sleep", "Sleep");
    case Confusion:
        return Engine::MakePtr<ConfusionStatusEffect>(unit, "ef_se_confusion", "Confusion");
    case Paralysis:
        return Engine::MakePtr<LastingEffect>(unit, "ef_se_paralysis", "Paralysis");
    case Silent:
        return Engine::MakePtr<LastingEffect>(unit, "ef_se_silence", "Silence");
    case Darkness:
        return Engine::MakePtr<LastingEffect>(unit, "ef_se_darkness", "Darkness");
    case Mikiri:
        return Engine::MakePtr<LastingEffect>(unit, "ef_se_abandon", "Mikiri");
    case Absorption:
        return Engine::MakePtr<LastingEffect>(unit, "ef_se_absorption", "Absorption");
    default:
        return {};
    }
}

Engine::Ptr<StatusEffectBase> CreateBuff(const BattleSkilled& entry, CharacterBase& unit) {
    const bool isUp = entry.SkillType == BuffUp;
    switch (entry.SkillBuff) {
    case Core::SkillBuffType::Attack:
    case Core::SkillBuffType::Defence:
        return Engine::MakePtr<BuffStatusEffect>(unit, isUp, entry.SkillBuff);
    case Core::SkillBuffType::Speed:
        return Engine::MakePtr<BuffSpeedStatusEffect>(unit, isUp, entry.SkillBuff);
    default:
        return {};
    }
}

} // namespace

Engine::Ptr<StatusEffectBase> StatusEffectBase::Create(const BattleSkilled& entry, CharacterBase& unit) {
    using enum BarrierEffect::Wear;
    switch (entry.SkillType) {
    case Recovery:
        return Engine::MakePtr<HealHPStatusEffect>(unit);
    case ExceptionIn:
        return CreateStatus(entry.SkillExcep, unit);
    case ExceptionOut:
        return Engine::MakePtr<RemovalEffect>(unit, "ef_com_excepout");
    case BuffUp:
    case Debuff:
        return CreateBuff(entry, unit);
    case BuffUpOut:
        return Engine::MakePtr<RemovalEffect>(unit, "ef_com_peeloffbuff_buff");
    case DebuffOut:
        return Engine::MakePtr<RemovalEffect>(unit, "ef_com_peeloffbuff_debuff");
    case StateBarrierNumber:
    case StateBarrierTime:
        return Engine::MakePtr<BarrierEffect>(unit, entry.SkillType == StateBarrierNumber ? Number : Time,
                                              "ef_com_state_shield", "ef_com_pop_barrier_yellow",
                                              entry.SkillType);
    default:
        break;
    }
    if (!SkillUtilsBase::IsHpBarrierKind(entry.SkillType)) return {};
    // The kinds are numbered in this order.
    BarrierEffect::Wear wear = Time;
    if (entry.SkillType <= HpBarrierNumber)
        wear = Number;
    else if (entry.SkillType <= HpBarrierEndurance)
        wear = Endurance;
    return Engine::MakePtr<BarrierEffect>(unit, wear, "ef_com_hp_shield", "ef_com_pop_barrier_green",
                                          entry.SkillType);
}

} // namespace Gui::Battle
