#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleConstant.h"
#include "battle/rules/DamageUtils.h"
#include "battle/rules/ISkillEfficacy.h"
#include "battle/rules/Randomizer.h"
#include "battle/rules/SkillUtilsBase.h"
#include "battle/rules/StatusEffectBase.h"
#include "battle/units/CharacterBase.h"
#include "engine/text/IntegerList.h"
#include "features/skill/records/SkillAbilityModel.h"
#include "framework/EnumUtils.h"
#include "framework/ListUtils.h"
#include "framework/sound/SeType.h"

#include <cmath>

namespace Gui::Battle {

using enum Core::SkillContentKind;
using Core::SeType;
using Core::SkillStatusType;

namespace {

// Unknown statuses are skipped.
std::vector<SkillStatusType> ParseStatuses(std::string_view text) {
    std::vector<SkillStatusType> statuses;
    for (const int32_t number : Engine::IntegersIn(text)) {
        const auto status = static_cast<SkillStatusType>(number);
        if (status != SkillStatusType::None && !Core::EnumUtils::GetName(status).empty())
            statuses.push_back(status);
    }
    return statuses;
}

} // namespace

SkillEfficacyModel::SkillEfficacyModel(const BattleSkillTargetModel& ability) {
    const CoreManager::Skill::SkillAbilityModel* row = nullptr;
    if (ability.SkillAbility) {
        const CoreManager::Skill::GrowingSkillAbilityModel& growing = *ability.SkillAbility;
        row = &growing;
        const auto steps = static_cast<float>(std::max(ability.SkillMaxLevel - 1, 1));
        const auto atLevel = [&](int32_t atFirst, int32_t atTop) {
            return static_cast<float>(atFirst) +
                   static_cast<float>(atTop - atFirst) / steps * static_cast<float>(ability.SkillLevel - 1);
        };
        skillScaleParam = atLevel(growing.SkillScaleMin, growing.SkillScaleMax);
        skillTimeParam = atLevel(growing.TurnScaleMin, growing.TurnScaleMax) / BattleConstant::Number_1000;
        skillHitParam = atLevel(growing.SkillHitMin, growing.SkillHitMax);
    } else { // EX and awakening skills don't run out, so there is no time to set
        row = &*ability.ExOrAwakeningSkillAbility;
        skillScaleParam = ability.GetExSkillScale();
        skillHitParam = static_cast<float>(ability.ExOrAwakeningSkillAbility->SkillHit);
    }
    const bool isInThousandths = row->ContentsValue == static_cast<int32_t>(Core::SkillRecoveryValue::CutNum);
    if (isInThousandths) skillScaleParam /= BattleConstant::Number_1000;
    skillType = static_cast<Core::SkillContentKind>(row->ContentsKind);
    contentsBuff = static_cast<Core::SkillBuffType>(row->ContentsBuff);
    contentsRecovery = static_cast<Core::SkillRecoveryType>(row->ContentsRecovery);
    skillContentKeys = ParseStatuses(row->ContentsStatus);
}

namespace {

using Entry = BattleSkillException::Entry;

// Leaves out targets that fell to an earlier ability of the same skill.
std::vector<Engine::Ref<CharacterBase>> LivingTargets(const BattleSkillTargetModel& ability) {
    std::vector<Engine::Ref<CharacterBase>> living = ability.SkillTargetList;
    std::erase_if(living, [](const auto& target) { return !target || target->IsDead(); });
    return living;
}

BattleSkillException& ExcepOf(CharacterBase& unit) {
    return unit.CharaParam->GetExcep();
}

// Returns the entry that an ability leaves on a unit.
BattleSkilled MakeEntry(const BattleSkillTargetModel& ability, const SkillEfficacyModel& model) {
    return {.SkillScaleParam = model.skillScaleParam,
            .SkillAllTime = model.skillTimeParam,
            .OnType = ability.OnType,
            .SkillType = model.skillType,
            .SkillBuff = model.contentsBuff};
}

bool RollChance(const SkillEfficacyModel& model) {
    return model.skillHitParam >= Randomizer::GetRandomFloatValue(0, BattleConstant::Number_1000);
}

class AttackSkillEfficacy : public ISkillEfficacy {
public:
    void Execute(CharacterBase& invoker, const BattleSkillTargetModel& ability) const override {
        if (ability.OnType == BattleSkillType::ExSkill) return; // they don't attack
        const SkillEfficacyModel model(ability);
        if (invoker.IsBigBoss())
            invoker.PlaySE(SeType::BattleAtkBossHit);
        else
            invoker.AttackSoundByAttr(invoker.Weapon());
        const bool isSpecial = ability.OnType == BattleSkillType::SpSkill;
        for (const auto& target : LivingTargets(ability)) {
            const int32_t damage =
                DamageUtils::AttackDamageStart(invoker, target, /*isStrong=*/false, /*isSkill=*/true,
                                               model.skillScaleParam, /*isShake=*/isSpecial);
            if (damage < 1) continue;
            target->AttackDamageIn(invoker, damage, /*isSkill=*/true);
            ExcepOf(*target).PlayAllSkillEffect(ability.OnType);
        }
    }
};

class RecoverySkillEfficacy : public ISkillEfficacy {
public:
    void Execute(CharacterBase& invoker, const BattleSkillTargetModel& ability) const override {
        const SkillEfficacyModel model(ability);
        // EX skills don't heal, and no skill revives the fallen.
        if (ability.OnType == BattleSkillType::ExSkill ||
            model.contentsRecovery != Core::SkillRecoveryType::AliveHPBack)
            return;
        for (const auto& target : LivingTargets(ability)) {
            if (target->UnitType == BattleUnitType::Army) target->PlaySE(SeType::BattleSpecialHeal);
            BattleSkilled heal = MakeEntry(ability, model);
            heal.SkillScaleParam = GetAmount(model.skillScaleParam, *invoker.CharaParam, *target->CharaParam);
            heal.SkillAllTime = 0; // it ends by itself
            ExcepOf(*target).AddBattleSkilled(std::move(heal));
            ExcepOf(*target).PlayAllSkillEffect(ability.OnType);
        }
    }

private:
    // A share of the healer's maximum HP, limited to what the target has lost.
    static float GetAmount(float scale, const BattleCharacterParam& healer,
                           const BattleCharacterParam& target) {
        const float amount = scale * static_cast<float>(healer.MaxHealth());
        const auto health = static_cast<float>(target.Health());
        const auto maxHealth = static_cast<float>(target.MaxHealth());
        return std::floor(amount + health >= maxHealth ? maxHealth - health : amount);
    }
};

class ExceptionSkillEfficacy : public ISkillEfficacy {
public:
    void Execute(CharacterBase& invoker, const BattleSkillTargetModel& ability) const override {
        const SkillEfficacyModel model(ability);
        if (!RollChance(model)) return;
        for (const auto& target : LivingTargets(ability)) {
            if (target->IsBigBoss()) continue; // immune
            if (model.skillType == Core::SkillContentKind::ExceptionOut) {
                ExceptionOut(invoker, ability, model, *target);
                continue;
            }
            for (const SkillStatusType status : model.skillContentKeys)
                if (!TryBlockStatus(*target, status)) ExceptionIn(ability, model, *target, status);
        }
    }

private:
    static bool TryBlockStatus(CharacterBase& attacked, SkillStatusType status) {
        for (const Entry& barrier : ExcepOf(attacked).GetStateBarrierList()) {
            if (std::ranges::find(barrier->SkillExcepRemove, status) == barrier->SkillExcepRemove.end())
                continue;
            barrier->StatusEffectObj->DamageToBarrier(barrier, /*damage=*/0);
            return true;
        }
        return false;
    }

    static void ExceptionIn(const BattleSkillTargetModel& ability, const SkillEfficacyModel& model,
                            CharacterBase& attacked, SkillStatusType status) {
        // These two change a rate; the strength of all others is a share of the target's maximum HP.
        const bool isRate = status == SkillStatusType::Darkness || status == SkillStatusType::Mikiri;
        attacked.PlaySE(isRate ? SeType::BattleSkillBuff : SeType::BattleBadState);

        BattleSkilled entry = MakeEntry(ability, model);
        entry.SkillExcep = status;
        if (!isRate) entry.SkillScaleParam *= static_cast<float>(attacked.CharaParam->MaxHealth());
        BattleSkillException& excep = ExcepOf(attacked);
        if (const Entry existing = excep.GetStatus(status))
            excep.UpdateBattleSkilled(*existing, entry.SkillScaleParam, entry.SkillAllTime);
        else
            excep.AddBattleSkilled(std::move(entry));
        excep.PlayAllSkillEffect(ability.OnType);
    }

    // Only one cure runs at a time; further cures add their statuses to it.
    static void ExceptionOut(CharacterBase& invoker, const BattleSkillTargetModel& ability,
                             const SkillEfficacyModel& model, CharacterBase& attacked) {
        BattleSkillException& excep = ExcepOf(attacked);
        const auto hasStatus = [&](SkillStatusType status) { return excep.HasStatus(status); };
        if (std::ranges::none_of(model.skillContentKeys, hasStatus)) return;

        if (const Entry running = excep.GetSkillExcepAndBuffSkill(
                BattleSkillType::Skill, model.skillType, SkillStatusType::None, Core::SkillBuffType::None)) {
            for (const SkillStatusType status : model.skillContentKeys)
                if (hasStatus(status)) Core::ListUtils::AddToNotDuplicate(running->SkillExcepRemove, status);
            return;
        }

        invoker.PlaySE(SeType::BattleSkillBuff);
        BattleSkilled cure = MakeEntry(ability, model);
        cure.SkillAllTime = 0; // it ends by itself
        cure.SkillExcepRemove = model.skillContentKeys;
        excep.AddBattleSkilled(std::move(cure));
        excep.PlayAllSkillEffect(ability.OnType);
    }
};

class BuffSkillEfficacy : public ISkillEfficacy {
public:
    void Execute(CharacterBase& invoker, const BattleSkillTargetModel& ability) const override {
        using Core::SkillBuffType;
        const SkillEfficacyModel model(ability);
        const bool isKnown = !Core::EnumUtils::GetName(model.contentsBuff).empty();
        if (model.contentsBuff == SkillBuffType::None || !isKnown) return;

        for (const auto& target : LivingTargets(ability)) {
            if (target->UnitType == BattleUnitType::Army)
                target->PlaySE(model.skillType == BuffUp ? SeType::BattleSpecialBuff
                                                         : SeType::BattleSpecialDebuff);
            BattleSkillException& excep = ExcepOf(*target);
            if (const Entry existing = excep.GetSkillExcepAndBuffSkill(
                    ability.OnType, model.skillType, SkillStatusType::None, model.contentsBuff)) {
                // Speed is changed by seconds, all else by factors.
                const float scale = existing->SkillScaleParam;
                const float combined = model.contentsBuff == SkillBuffType::Speed
                                           ? scale + model.skillScaleParam
                                           : scale * model.skillScaleParam;
                excep.UpdateBattleSkilled(*existing, combined, model.skillTimeParam);
            } else {
                excep.AddBattleSkilled(MakeEntry(ability, model));
            }
            // Not shown if the user's EX skill has been weakened to nothing.
            if (invoker.ExSkillScale > 0) excep.PlayAllSkillEffect(ability.OnType);
        }
    }
};

class BuffDebuffOutEfficacy : public ISkillEfficacy {
public:
    void Execute(CharacterBase&, const BattleSkillTargetModel& ability) const override {
        const SkillEfficacyModel model(ability);
        const bool isBuffOut = model.skillType == BuffUpOut;
        const Core::SkillContentKind removedKind = isBuffOut ? BuffUp : Debuff;
        const bool removesAll = model.contentsBuff == Core::SkillBuffType::None;
        const auto isTakenAway = [&](const Entry& entry) {
            return !entry->DeleteFlag && entry->SkillType == removedKind &&
                   (removesAll || model.contentsBuff == entry->SkillBuff);
        };
        for (const auto& target : LivingTargets(ability)) {
            BattleSkillException& excep = ExcepOf(*target);
            if (std::ranges::none_of(excep.GetBattleSkilledList(BattleSkillType::Skill), isTakenAway))
                continue;
            // Losing a buff sounds like getting a debuff, and the other way round.
            target->PlaySE(isBuffOut ? SeType::BattleSpecialDebuff : SeType::BattleSpecialBuff);
            BattleSkilled removal = MakeEntry(ability, model);
            removal.SkillScaleParam = removal.SkillAllTime = 0;
            excep.AddBattleSkilled(std::move(removal));
            excep.PlayAllSkillEffect(ability.OnType);
        }
    }
};

// Gives each target a barrier, or strengthens the one it already has from a normal or special skill.
void RaiseBarrier(const BattleSkillTargetModel& ability, const SkillEfficacyModel& model) {
    for (const auto& target : LivingTargets(ability)) {
        BattleSkillException& excep = ExcepOf(*target);
        if (const Entry existing = excep.GetSkillExcepAndBuffSkill(
                BattleSkillType::Skill, model.skillType, SkillStatusType::None, Core::SkillBuffType::None))
            excep.UpdateBattleSkilled(*existing, model.skillScaleParam, model.skillTimeParam);
        else {
            BattleSkilled barrier = MakeEntry(ability, model);
            barrier.SkillExcepRemove = model.skillContentKeys;
            excep.AddBattleSkilled(std::move(barrier));
        }
        excep.PlayAllSkillEffect(ability.OnType);
    }
}

class StateBarrierEfficacy : public ISkillEfficacy {
public:
    void Execute(CharacterBase&, const BattleSkillTargetModel& ability) const override {
        SkillEfficacyModel model(ability);
        if (model.skillType == StateBarrierNumber) model.skillScaleParam = std::floor(model.skillScaleParam);
        RaiseBarrier(ability, model);
    }
};

class HPBarrierEfficacy : public ISkillEfficacy {
public:
    void Execute(CharacterBase&, const BattleSkillTargetModel& ability) const override {
        SkillEfficacyModel model(ability);
        // The kinds are numbered in this order: limited to some hits, to some damage, only by time.
        const bool countsHits = model.skillType <= HpBarrierNumber;
        const bool isLimited = model.skillType <= HpBarrierEndurance;
        // Fractions of a hit only count for EX and awakening skills.
        if (countsHits && ability.SkillAbility) model.skillScaleParam = std::floor(model.skillScaleParam);
        if (isLimited && model.skillScaleParam == 0) return; // it would block nothing
        RaiseBarrier(ability, model);
    }
};

class ReduceExAbilityEffectEfficacy : public ISkillEfficacy {
public:
    void Execute(CharacterBase&, const BattleSkillTargetModel& ability) const override {
        const SkillEfficacyModel model(ability);
        if (!RollChance(model)) return;
        for (const auto& target : LivingTargets(ability)) target->ExSkillScale = model.skillScaleParam;
    }
};

} // namespace

const ISkillEfficacy& ISkillEfficacy::GetEfficacy(Core::SkillContentKind kind) {
    static const AttackSkillEfficacy s_attack;
    static const RecoverySkillEfficacy s_recovery;
    static const ExceptionSkillEfficacy s_exception;
    static const BuffSkillEfficacy s_buff;
    static const BuffDebuffOutEfficacy s_buffOut;
    static const StateBarrierEfficacy s_stateBarrier;
    static const HPBarrierEfficacy s_hpBarrier;
    static const ReduceExAbilityEffectEfficacy s_reduceEx;

    switch (kind) {
    case Recovery:
        return s_recovery;
    case ExceptionIn:
    case ExceptionOut:
        return s_exception;
    case BuffUp:
    case Debuff:
        return s_buff;
    case BuffUpOut:
    case DebuffOut:
        return s_buffOut;
    case StateBarrierNumber:
    case StateBarrierTime:
        return s_stateBarrier;
    case ReduceExAbilityEffect:
        return s_reduceEx;
    default:
        break;
    }
    if (SkillUtilsBase::IsHpBarrierKind(kind)) return s_hpBarrier;
    return s_attack;
}

} // namespace Gui::Battle
