#include "battle/units/CharacterBase.h"

#include "battle/flow/BattleCharacterConst.h"
#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/WaveController.h"
#include "battle/records/BattleMasterModel.h"
#include "battle/records/BattleProgressBuilder.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/rules/ArmySkillUtils.h"
#include "battle/rules/BattleCharacterDamage.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/DamageUtils.h"
#include "battle/rules/StatusEffectBase.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/figure/Figure.h"
#include "engine/text/Utf.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/skill/records/ExSkillRows.h"
#include "framework/sound/SeType.h"

#include <algorithm>
#include <array>

namespace Gui::Battle {

using Core::SkillStatusType;

namespace {

// The figure, its shadow and its gauges.
std::array<Engine::Ref<Engine::SceneObject>, 3> LeapingPartsOf(const CharacterBase& unit) {
    return {unit.Model, unit.Self->Find("Shadow"),
            unit.Self->Find(BattleCharacterConst::CharaParamCanvasKey)};
}

void ShowHitEffect(CharacterBase& unit, const CharaDamageModel& hit) {
    if (!hit.Attacker || hit.Attacker->IsBigBoss()) return;
    const std::string weapon = hit.Attacker->Weapon();
    if (weapon.empty()) return;
    constexpr float EffectTime = 0.8f;
    if (hit.IsSkill)
        unit.PlayParticleEffectOnce("ef_" + weapon + "_hitStrong", BattleEffectType::Skill, EffectTime);
    else
        unit.PlayParticleEffectOnce("ef_" + weapon + "_hitNormal", BattleEffectType::Damage, EffectTime);
}

const char* ItemBoxName(Core::DropType type) {
    switch (type) {
    case Core::DropType::GOLD:
        return "ItemGold";
    case Core::DropType::SILVER:
        return "ItemSilver";
    default:
        return "ItemNormal";
    }
}

// Returns an item box that isn't in use, and creates one if necessary.
ItemDropModel& FreeItemBox(const BattlePlayView& view, Core::DropType type) {
    std::vector<Engine::Ptr<ItemDropModel>>& boxes = BattlePlayManagerView::ItemList;
    const auto free =
        std::ranges::find_if(boxes, [type](const auto& box) { return !box->isShow && box->type == type; });
    if (free != boxes.end()) return **free;
    const auto original = view.BattleItemRoot->Find(ItemBoxName(type));
    boxes.push_back(
        Engine::MakePtr<ItemDropModel>(/*isShow=*/false, original->Copy(view.BattleItemRoot), type));
    return *boxes.back();
}

} // namespace

bool CharacterBase::ArmySkilling = false;

void CharacterBase::InitCharacterBase(Engine::SceneObject& self, Engine::SceneObject& model) {
    Self = self;
    Model = model;
    Skeleton = model.GetComponentBelow<Engine::Figure>(/*withHidden=*/true);
    CharaDamage = Engine::MakePtr<BattleCharacterDamage>();
    Animator = Engine::MakePtr<CharacterAnimator>(Skeleton);
    AnimationState = Engine::MakePtr<CharacterAnimState>(*Animator);
    if (Skeleton) CharaRendererIdeaY = Skeleton->Bounds().Height;
}

void CharacterBase::ShowHud() {
    SkillGauge = Engine::MakePtr<ArmySkillGauge>(*this);
    Screen().InitCharacterHUD(*this, posIndex);
    Screen().InitCharaHUDPosition(*this);
    Screen().SetCharacterHUD(*this);
    PauseOnAction();
    Self->SetActive(false);
}

bool CharacterBase::HasExOrAwakeningSkill() const {
    return ExSkillMaster() || AwakeningSkillMaster();
}

bool CharacterBase::CanPlayExSkillEffect() const {
    if (!HasExOrAwakeningSkill()) return false;
    if (ExSkillScale > 0) return true;
    const ExSkillRows abilities = ExSkillAbilities();
    return std::any_of(abilities.begin(), abilities.end(),
                       [](const auto& ability) { return ArmySkillUtils::IsPreExecAbility(*ability); });
}

void CharacterBase::InitWaveResetParam() {
    Moving = false;
    Attacking = false;
    AttackWaitElapsed = 0;
}

bool CharacterBase::CheckAction() const {
    return CanAction && BattlePlayView::BattlePlayStatus == BattleState::InBattle;
}

bool CharacterBase::IsAlive() const {
    return CharaParam->Health() >= 1 && ActionState != ::Gui::Battle::ActionState::Dead;
}

// Status effects

bool CharacterBase::CheckExcepActonStop() const {
    const BattleSkillException& excep = CharaParam->GetExcep();
    return excep.HasStatus(SkillStatusType::Sleepiness) || excep.HasStatus(SkillStatusType::Paralysis);
}

bool CharacterBase::CheckExcepSkillStop() const {
    return CharaParam->GetExcep().HasStatus(SkillStatusType::Silent);
}

bool CharacterBase::CheckExcepPoisonAction() {
    return BeginStatusDamage(SkillStatusType::Poison, Poisoning);
}

bool CharacterBase::CheckExcepBurnAction() {
    return BeginStatusDamage(SkillStatusType::Burn, Burning);
}

// Sets hasBegun, and returns true, if the unit has the status and its damage hadn't begun yet.
bool CharacterBase::BeginStatusDamage(SkillStatusType status, bool& hasBegun) {
    const Engine::Ptr<BattleSkilled> entry = CharaParam->GetExcep().GetStatus(status);
    if (!entry || hasBegun) return false;
    hasBegun = true;
    entry->StatusEffectObj->BeginDamage(entry);
    return true;
}

void CharacterBase::InactivePoisonAndBurn() {
    Poisoning = false;
    Burning = false;
}

void CharacterBase::SetCharaPinchStatus() {
    constexpr float PinchRate = 0.3f;
    const float hpRate =
        static_cast<float>(CharaParam->Health()) / static_cast<float>(std::max(CharaParam->MaxHealth(), 1));
    AnimationState->SetParameter("isDown", hpRate < PinchRate);
}

// Hits

void CharacterBase::AttackDamageIn(CharacterBase& attacker, int32_t damage, bool isSkill) {
    DamageIn(attacker, SkillStatusType::None, damage, isSkill);
}

void CharacterBase::EffectDamageIn(CharacterBase& attacker, SkillStatusType status, int32_t damage) {
    if (PlayView->WaveCtr->IsWon()) return; // already true while the last enemy is falling
    DamageIn(attacker, status, damage, /*isSkill=*/false);
}

void CharacterBase::DamageIn(CharacterBase& attacker, SkillStatusType status, int32_t damage, bool isSkill) {
    if (BattlePlayView::BattlePlayStatus >= BattleState::Win) return; // poison can't kill the winners
    m_damageRoutine.Stop(); // starts again below, so that the next hit is taken at once
    const bool ignoresBarriers = status == SkillStatusType::Poison || status == SkillStatusType::Burn;
    CharaDamage->DamageQueue.push_back({attacker, damage, isSkill, AttackDamageAttr, ignoresBarriers});
    m_damageRoutine = StartRoutine(TakeHits());
}

Engine::Routine CharacterBase::TakeHits() {
    constexpr float HitInterval = 0.1f;
    Screen().UpdateHpGauge(*this, CharaParam->Health());
    ShowHpGauge();
    std::deque<CharaDamageModel>& queue = CharaDamage->DamageQueue;
    // Hits taken during its own skill stay in the queue until the next hit after it.
    while (!queue.empty() && Animator->CurrentAnimationName() != "skill" &&
           ActionState != ::Gui::Battle::ActionState::Skill) {
        const CharaDamageModel hit = queue.front();
        queue.pop_front();
        TakeHit(hit);
        co_await Engine::Seconds(HitInterval);
    }
}

void CharacterBase::TakeHit(const CharaDamageModel& hit) {
    const bool isMiss = hit.DamageValue == 0;
    if (isMiss) {
        CountHit(hit);
        return DamageUtils::SendDamageMiss(*this);
    }
    if (!hit.IgnoresBarriers && hit.Attacker) {
        const auto barriers =
            CharaParam->GetExcep().GetHPBarrierList(hit.Attacker->CharaParam->BattleParameters.attribute);
        if (!barriers.empty()) return HitBarrier(barriers.front(), hit);
    }
    DamageToUnit(hit);
}

void CharacterBase::CountHit(const CharaDamageModel& hit) {
    const bool isMiss = hit.DamageValue == 0;
    isMiss ? CharaParam->AddAvoidCount() : CharaParam->AddTakeDamageCount();
    if (!hit.Attacker) return; // it may have left the field
    BattleCharacterParam& attacker = *hit.Attacker->CharaParam;
    isMiss ? attacker.AddMissCount() : attacker.AddGiveDamageCount();
}

void CharacterBase::HitBarrier(const Engine::Ptr<BattleSkilled>& barrier, CharaDamageModel hit) {
    const bool isBroken = barrier->StatusEffectObj->DamageToBarrier(barrier, hit.DamageValue);
    // Barriers against a single attribute absorb the whole hit as they break.
    if (isBroken && barrier->SkillType == Core::SkillContentKind::HpBarrierEndurance) {
        // The barrier's strength is now negative: that is the damage it couldn't absorb.
        hit.DamageValue = static_cast<int32_t>(-barrier->SkillScaleParam);
        CharaDamage->DamageQueue.push_back(hit); // counts when it is taken from there
    } else {
        CountHit(hit);
        Screen().DisplayDamage(*this, /*damage=*/0, hit.damageAttr);
    }
    Screen().BarrierProtectPlay(*this);
}

void CharacterBase::DamageToUnit(const CharaDamageModel& hit) {
    CountHit(hit);
    PlaySE(Core::SeType::BattleDamageNormal);
    if (hit.IsSkill) m_flashedAt = Engine::Clock::RealSeconds(); // no red flash on top of the skill's own
    DamageUtils::SendDamageDown(*this, hit.DamageValue, hit.damageAttr);
    CharaDamage->ConfirmDamage(hit);
    PlayView->UpdateTotalHp();
    if (!IsAlive()) {
        Dead();
        CharaDamage->DamageQueue.clear();
        return;
    }

    // Units that are walking or attacking don't flinch.
    const std::string& animation = Animator->CurrentAnimationName();
    for (const char* busy : {"walk_battle", "attack01", "attack02", "special", "skill"})
        if (animation == busy) return;
    ShowHitEffect(*this, hit);
    AnimationState->PlayState(hit.IsSkill ? "damage2" : "damage");
}

std::string CharacterBase::Weapon() const {
    return Engine::LowerCase(CharaParam->BattleParameters.CharaMainModel->MainMaster->UnitSkeleton);
}

void CharacterBase::Absorption(int32_t damage) {
    const Engine::Ptr<BattleSkilled> entry = CharaParam->GetExcep().GetStatus(SkillStatusType::Absorption);
    if (!entry) return;
    constexpr float WholeDamage = 1000; // the strength that gives back all of the damage
    const int32_t heal =
        static_cast<int32_t>(entry->SkillScaleParam / WholeDamage * static_cast<float>(damage));
    if (heal <= 0) return;
    DamageUtils::SendReturnHp(*this, heal);
    PlayView->UpdateTotalHp();
    entry->StatusEffectObj->StartEffectAndImage(entry);
}

void CharacterBase::ReturnHP(int32_t returnHP) {
    DamageUtils::SendReturnHp(*this, returnHP);
    PlayView->UpdateTotalHp();
}

void CharacterBase::UpdateSkillGauge() {
    m_skillGaugeUpTime += Engine::Clock::GameStep();
    const CoreManager::Battle::BattleConfigMasterModel& config = DamageUtils::GetBattleConfig();
    const double secondsPerPoint =
        UnitType == BattleUnitType::Army ? config.SkillAttackGaugeUpFactor : config.SkillDefenceGaugeUpFactor;
    if (m_skillGaugeUpTime < std::clamp(static_cast<float>(secondsPerPoint), 1.0f, 100.0f)) return;
    SkillGauge->SetSkillInfo(/*points=*/1);
    m_skillGaugeUpTime = 0;
}

// Looks and voice

void CharacterBase::ShowHpGauge() {
    if (!Screen().ShowsEffects()) return;
    m_hpBarRoutine.Stop();
    m_hpBarRoutine = StartRoutine(ShowHpGaugeAwhile());
}

Engine::Routine CharacterBase::ShowHpGaugeAwhile() {
    const auto show = [this](bool isShown) {
        for (const char* path : {"ParamCanvas/HpGauge", "ParamCanvas/HpGauge/Gauge"})
            if (const auto part = Self ? Self->Find(path) : nullptr) part->SetActive(isShown);
    };
    constexpr float ShowTime = 0.5f;
    show(true);
    co_await Engine::Seconds(ShowTime);
    show(false);
}

void CharacterBase::PlayDamageColor() {
    if (!Screen().ShowsEffects()) return;
    // A large boss fills the screen: frequent flashing would hurt the eyes, all the more at double speed.
    constexpr float FlashInterval = 1.2f;
    if (IsBigBoss()) {
        const double now = Engine::Clock::RealSeconds();
        if (now < m_flashedAt + FlashInterval) return;
        m_flashedAt = now;
    }
    m_colourRoutine.Stop();
    m_colourRoutine = StartRoutine(FlashRed());
}

Engine::Routine CharacterBase::FlashRed() {
    constexpr Engine::Colour Red{1, 0, 0};
    constexpr float FlashTime = 0.5f;
    Animator->cRenderer().SetColor(Red);
    co_await Engine::Seconds(FlashTime);
    Animator->cRenderer().SetColor(Engine::Colour()); // its own colours again
}

void CharacterBase::SetModelShadow(bool isShown) {
    if (const auto shadow = Self ? Self->Find("Shadow") : nullptr) shadow->SetActive(isShown);
}

void CharacterBase::EndWalk() {
    const std::optional<Engine::Vector2> destination = std::exchange(WalkDestination, {});
    if (destination) SetPosition(*destination);
}

void CharacterBase::PlayVoice(Core::CharacterVoiceType type) const {
    if (!BattleUtils::IsArmy(*this)) return;
    const int32_t assetName = CharaParam->BaseParameters.assetName;
    if (type == Core::CharacterVoiceType::SkillName)
        Screen().PlaySkillVoice(assetName);
    else
        Screen().PlayVoice(assetName, type);
}

void CharacterBase::LeapAt(const CharacterBase& target, float seconds) {
    constexpr float LeapTime = 0.18f, ReturnTime = 0.2f;
    constexpr float SpearReach = 1.1f, UsualReach = 0.7f;
    if (!Screen().ShowsEffects() || !target.Skeleton || IsBigBoss() || Weapon().starts_with("magic")) return;
    CancelLeap();

    // It lands in front of the target, and only goes a part of the way up or down.
    const Engine::Vector3 toTarget = target.Position() - Position();
    const float gap = target.Skeleton->Bounds().Width / 2 + (Weapon() == "spear" ? SpearReach : UsualReach);
    const float distance = std::max(std::abs(toTarget.X) - gap, 0.0f);
    const Engine::Vector3 landing{std::copysign(distance, toTarget.X), toTarget.Y * 0.3f};
    for (const auto& part : LeapingPartsOf(*this))
        if (part)
            Engine::Sequence(*part)
                .Append(Engine::Tweens::MoveLocal(*part, landing, LeapTime))
                .AppendInterval(std::max(seconds - LeapTime - ReturnTime, 0.0f))
                .Append(Engine::Tweens::MoveLocal(*part, {}, ReturnTime));
}

void CharacterBase::CancelLeap() {
    for (const auto& part : LeapingPartsOf(*this))
        if (part && !IsBigBoss()) {
            Engine::Tweens::KillOf(*part);
            part->SetLocalPosition({});
        }
}

// Death

void CharacterBase::SetCharaDeathBeforeAnima() {
    WalkDestination.reset(); // it stays where it falls
    SetModelShadow(false);
    if (Screen().ShowsEffects()) StartRoutine(FadeAway());
    CharaParam->GetExcep().CharaDeathRemoveAllSkill();

    // The skill gauges of its companions rise. The death of a helper doesn't count.
    const BattleCharacterList& all = *PlayView->CharaList;
    CharacterRefs companions;
    if (UnitType == BattleUnitType::Enemy) companions = all.GetAliveEnemies();
    if (BattleUtils::IsArmy(*this)) companions = all.GetMainAliveArmies();
    for (const CharacterRef& companion : companions) DamageUtils::SetDeathGaugeBarUp(*companion);
}

// Fades the unit out as its death animation ends. Stops when it is hidden or revived.
Engine::Routine CharacterBase::FadeAway() {
    constexpr float FadeTime = 0.4f;
    float timeLeft = Animator->GetLength("dead_f");
    while (Self && Self->IsActiveSelf() && IsDead()) {
        if (timeLeft < FadeTime) Animator->cRenderer().SetAlpha(std::max(timeLeft / FadeTime, 0.0f));
        co_await Engine::NextFrame();
        timeLeft -= Engine::Clock::GameStep() * Animator->AnimaScale();
    }
    Animator->cRenderer().SetAlpha(1);
}

void CharacterBase::SetCharaDeathAfterAnima() {
    CanAction = false;
    CharaDamage->DamageQueue.clear();
    Screen().ClearDisplayDamage(*this);
}

void CharacterBase::OnCreateItemDrop(Core::DropType type) {
    PlayView->BattleProgressInfo->Count(type);
    Screen().SetBoxUi();
    if (!Screen().ShowsEffects()) return;

    ItemDropModel& box = FreeItemBox(*PlayView, type);
    box.isShow = true;
    const Engine::Vector3 aboveFeet = IsBigBoss() ? Engine::Vector3(0.3f, 0.8f) : Engine::Vector3(0, 0.2f);
    box.ItemTrans->SetWorldPosition(Position() + aboveFeet);
    Engine::SpriteRenderer& sprite = *box.ItemTrans->GetComponent<Engine::SpriteRenderer>();
    sprite.SetColour(Engine::Colour()); // opaque
    sprite.SetSortingOrder(ModelSort + 1);
    box.ItemTrans->SetActive(true);

    constexpr float StayTime = 0.5f, FadeTime = 1;
    Engine::Sequence(sprite).Append(sprite.FadeTo(1, StayTime)).Append(sprite.FadeTo(0, FadeTime));
}

} // namespace Gui::Battle
