#include "battle/rules/BattleSkillException.h"

#include "battle/rules/SkillUtilsBase.h"
#include "battle/rules/StatusEffectBase.h"

#include <algorithm>

namespace Gui::Battle {

using enum Core::SkillContentKind;

BattleSkillException::BattleSkillException(CharacterBase& unit) : m_unit(unit) {}

BattleSkillException::Entries& BattleSkillException::ListOf(BattleSkillType type) {
    if (type == BattleSkillType::ExSkill) return m_exSkills;
    return type == BattleSkillType::AwakeningSkill ? m_awakeningSkills : m_skills;
}

BattleSkillException::Entries BattleSkillException::GetBattleSkilledList(BattleSkillType type) const {
    if (type != BattleSkillType::All) return ListOf(type);
    Entries all = m_skills;
    all.insert(all.end(), m_exSkills.begin(), m_exSkills.end());
    all.insert(all.end(), m_awakeningSkills.begin(), m_awakeningSkills.end());
    return all;
}

BattleSkillException::Entry BattleSkillException::GetSkillExcepAndBuffSkill(BattleSkillType type,
                                                                            Core::SkillContentKind kind,
                                                                            Core::SkillStatusType status,
                                                                            Core::SkillBuffType buff) const {
    for (const Entry& entry : ListOf(type)) {
        if (entry->DeleteFlag || entry->SkillType != kind) continue;
        if (kind == ExceptionIn && entry->SkillExcep != status) continue;
        if ((kind == BuffUp || kind == Debuff) && entry->SkillBuff != buff) continue;
        return entry;
    }
    return {};
}

BattleSkillException::Entry BattleSkillException::GetStatus(Core::SkillStatusType status) const {
    return GetSkillExcepAndBuffSkill(BattleSkillType::Skill, ExceptionIn, status, Core::SkillBuffType::None);
}

bool BattleSkillException::CheckCharacterBuffAndExcepIn(BattleSkillType type,
                                                        Core::SkillContentKind kind) const {
    return std::ranges::any_of(GetBattleSkilledList(type), [&](const Entry& entry) {
        return !entry->DeleteFlag && entry->SkillType == kind;
    });
}

float BattleSkillException::GetBuffValue(BattleSkillType type, Core::SkillContentKind kind,
                                         Core::SkillBuffType buff, float defaultValue) const {
    const Entry entry = GetSkillExcepAndBuffSkill(type, kind, Core::SkillStatusType::None, buff);
    return entry ? entry->SkillScaleParam : defaultValue;
}

namespace {

// Barriers that block a number of hits come first, then those that absorb an amount of damage, then those
// that only last for a time. Within each group, barriers against a single attribute come first. The values of
// SkillContentKind have this order.
template <class Fits>
BattleSkillException::Entries Barriers(BattleSkillException::Entries entries, Fits fits) {
    std::erase_if(entries, [&](const auto& entry) { return entry->DeleteFlag || !fits(*entry); });
    std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry->SkillType; });
    return entries;
}

} // namespace

BattleSkillException::Entries BattleSkillException::GetHPBarrierList(Core::AttackAttribute attribute) const {
    return Barriers(GetBattleSkilledList(BattleSkillType::All), [&](const BattleSkilled& entry) {
        if (!SkillUtilsBase::IsHpBarrierKind(entry.SkillType)) return false;
        constexpr int32_t AnyAttribute = 9;
        const int32_t against = static_cast<int32_t>(entry.SkillType) % 10; // the last digit of its kind
        return against == AnyAttribute || against == static_cast<int32_t>(attribute);
    });
}

BattleSkillException::Entries BattleSkillException::GetStateBarrierList() const {
    return Barriers(GetBattleSkilledList(BattleSkillType::All), [](const BattleSkilled& entry) {
        return entry.SkillType == StateBarrierNumber || entry.SkillType == StateBarrierTime;
    });
}

void BattleSkillException::AddBattleSkilled(BattleSkilled entry) {
    entry.StatusEffectObj = StatusEffectBase::Create(entry, m_unit);
    if (entry.StatusEffectObj)
        ListOf(entry.OnType).push_back(Engine::MakePtr<BattleSkilled>(std::move(entry)));
}

void BattleSkillException::UpdateBattleSkilled(BattleSkilled& entry, float scale, float seconds) {
    if (entry.SkillAllTime > 0 && entry.SkillNowTime >= entry.SkillAllTime) return;
    entry.PlayFlag = false;
    entry.SkillScaleParam = std::max(entry.SkillScaleParam, scale);
    entry.SkillAllTime = std::max(entry.SkillAllTime, seconds);
}

void BattleSkillException::PlayAllSkillEffect(BattleSkillType type) {
    for (const Entry& entry : GetBattleSkilledList(type)) {
        if (entry->PlayFlag) continue;
        entry->StatusEffectObj->StartEffectAndImage(entry);
        entry->PlayFlag = true;
    }
}

void BattleSkillException::AdvanceTime(float seconds) {
    // Every effect lasts a second longer than stated.
    constexpr float ExtraTime = 1;
    for (const Entry& entry : Entries(m_skills)) { // a copy, in case the end of an effect changes the list
        entry->SkillNowTime += seconds;
        const bool isUnlimited = entry->SkillAllTime == 0;
        if (!isUnlimited && entry->SkillNowTime > entry->SkillAllTime + ExtraTime)
            entry->StatusEffectObj->RemoveEffect(entry);
    }
    CharaRemoveExcepAndBuffFromList();
}

// Despite its name, ends the status itself.
void BattleSkillException::CharaRemoveExcepAndBuffFromUI(Core::SkillStatusType status) {
    Entries ending = m_skills;
    std::erase_if(ending, [&](const Entry& entry) {
        return entry->SkillType != ExceptionIn || entry->SkillExcep != status;
    });
    CharaBuffOutSkill(ending);
}

void BattleSkillException::CharaBuffOutSkill(const Entries& entries) {
    for (const Entry& entry : entries) entry->StatusEffectObj->RemoveEffect(entry);
    CharaRemoveExcepAndBuffFromList();
}

void BattleSkillException::CharaRemoveExcepAndBuffFromList() {
    for (Entries* list : {&m_skills, &m_exSkills, &m_awakeningSkills})
        std::erase_if(*list, [](const Entry& entry) { return entry->DeleteFlag; });
}

void BattleSkillException::CharaDeathRemoveAllSkill() {
    CharaBuffOutSkill(GetBattleSkilledList(BattleSkillType::All));
}

} // namespace Gui::Battle
