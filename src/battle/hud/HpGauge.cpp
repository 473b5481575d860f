#include "battle/hud/HpGauge.h"

#include "battle/hud/CommandSelecter.h"
#include "battle/units/BattleUtils.h"
#include "engine/draw/Image.h"
#include "engine/time/Clock.h"
#include "framework/ComponentUtils.h"
#include "records/CharacterTypes.h"

namespace Gui::Battle {

COMPONENT_TYPE(HpShiftHandler, Engine::Component, OPERATION(UpdateGaugeMessage));

namespace {

constexpr size_t Plain = 0, BossInNeed = 1, MainArmy = 2; // in the order of the scene file
constexpr float LowHp = 0.3f;

Engine::Ref<Engine::Image> FrontOf(Engine::SceneObject& gauge) {
    return Core::ComponentUtils::SafeGetComponent<Engine::Image>(gauge.Find("Hp"));
}

} // namespace

EnemyHPGauge::EnemyHPGauge(BattleUnitType unitType, CharaModelType modelType,
                           Engine::SceneObject& gaugeParent)
    : UnitType(unitType), ModelType(modelType), enemyBoss(Core::EnemyBossType::NONE) {
    for (Engine::SceneObject* gauge : gaugeParent.Find("Gauge")->Children()) HpGauges.emplace_back(gauge);
    // Supports use the plain one in the colour of the player's side.
    if (BattleUtils::IsSupportArmy(unitType, modelType))
        FrontOf(*HpGauges.at(Plain))->SetColour(FrontOf(*HpGauges.at(MainArmy))->GetColour());
}

float EnemyHPGauge::Ratio(int32_t health) const {
    return maxHealth > 0 ? static_cast<float>(health) / static_cast<float>(maxHealth) : 0;
}

void EnemyHPGauge::SetMaxHealth(int32_t value) {
    maxHealth = value;
    for (const auto& gauge : HpGauges) gauge->SetActive(false);
}

size_t EnemyHPGauge::ShowGauge(float ratio) {
    const bool isBoss = enemyBoss > Core::EnemyBossType::NONE &&
                        (UnitType != BattleUnitType::Army || ModelType == CharaModelType::ArmyEnemy);
    size_t shown = Plain;
    if (BattleUtils::IsArmy(UnitType, ModelType))
        shown = MainArmy;
    else if (isBoss && ratio <= LowHp)
        shown = BossInNeed;
    for (size_t index = 0; index < HpGauges.size(); ++index) HpGauges[index]->SetActive(index == shown);
    return shown;
}

void EnemyHPGauge::SetHpGauge(int32_t health) {
    const float ratio = Ratio(health);
    const size_t shown = ShowGauge(ratio);
    FrontOf(*HpGauges.at(shown))->SetFill(ratio);
}

void EnemyHPGauge::UpdateHpGauge(int32_t health) {
    const float ratio = Ratio(health);
    const size_t shown = ShowGauge(ratio);
    HpGauges.at(shown)->Send("UpdateGaugeMessage", ratio); // to its HpShiftHandler
}

ArmyHPGauge::ArmyHPGauge(BattleUnitType unitType, CharaModelType modelType, Engine::SceneObject& gaugeParent,
                         Engine::Ref<CommandSelecter> cards, int32_t index)
    : EnemyHPGauge(unitType, modelType, gaugeParent) {
    if (cards && BattleUtils::IsArmy(unitType, modelType)) // these have a second gauge, on their card
        health = Core::ComponentUtils::SafeGetComponent<Engine::Image>(
            cards->CardTransArrmy.at(static_cast<size_t>(index))
                ->Find("Offset/BackGround/Gauges/HpGauge/Hp"));
}

void ArmyHPGauge::SetHpGauge(int32_t hp) {
    EnemyHPGauge::SetHpGauge(hp);
    if (health) health->SetFill(Ratio(hp));
}

void ArmyHPGauge::UpdateHpGauge(int32_t hp) {
    EnemyHPGauge::UpdateHpGauge(hp);
    if (health) health->SetFill(Ratio(hp));
}

// The trailing bar

void HpShiftHandler::OnCreated() {
    pinchShiftImage_ = Host().GetComponent<Engine::Image>();
}

void HpShiftHandler::OnEnabled() {
    pinchShiftImage_->SetFill(1);
}

void HpShiftHandler::UpdateGaugeMessage(float amount) {
    // A hit can come before the gauges are first shown.
    if (!pinchShiftImage_) OnCreated();
    isShifting_ = true;
    targetFillAmount_ = amount;
    isDecrease_ = pinchShiftImage_->Fill() >= amount;
    SetShiftGaugeSpeed();
    if (Host().IsActive()) StartRoutine(NotifyShiftGauge());
}

void HpShiftHandler::SetShiftGaugeSpeed() {
    const float distance = std::abs(pinchShiftImage_->Fill() - targetFillAmount_);
    ShiftGaugeSpeed = distance < 0.01f ? 0.01f : distance < 0.1f ? 0.1f : distance < 0.5f ? 1.0f : 2.0f;
}

// Each hit starts another of these routines. All move the same bar, and the first to finish ends the others.
Engine::Routine HpShiftHandler::NotifyShiftGauge() {
    constexpr float Delay = 0.4f; // behind the front bar
    co_await Engine::Seconds(Delay);
    while (isShifting_) {
        const float step = Engine::Clock::GameStep() * ShiftGaugeSpeed;
        const float fill = pinchShiftImage_->Fill() + (isDecrease_ ? -step : step);
        isShifting_ = isDecrease_ ? fill > targetFillAmount_ : fill < targetFillAmount_;
        pinchShiftImage_->SetFill(isShifting_ ? fill : targetFillAmount_);
        co_await Engine::NextFrame();
    }
}

} // namespace Gui::Battle
