#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/stage/SceneObject.h"

namespace Core {
enum class EnemyBossType : int32_t;
}
namespace Engine {
class Image;
}

namespace Gui::Battle {

class CommandSelecter;

// The HP gauge over a unit. One of three is shown: plain, for a boss low on HP, or for the player's
// characters. Each has two bars: the front one jumps to the new value, the back one trails behind.
class EnemyHPGauge {
public:
    EnemyHPGauge(BattleUnitType unitType, CharaModelType modelType, Engine::SceneObject& gaugeParent);

    void SetMaxHealth(int32_t value);
    void SetBossType(Core::EnemyBossType bossType) { enemyBoss = bossType; }
    void SetHpGauge(int32_t health);
    void UpdateHpGauge(int32_t health); // lets the back bar follow

protected:
    float Ratio(int32_t health) const;

private:
    size_t ShowGauge(float ratio); // shows one of the three and returns its index

    std::vector<Engine::Ref<Engine::SceneObject>> HpGauges;
    int32_t maxHealth = 0;
    BattleUnitType UnitType;
    CharaModelType ModelType;
    Core::EnemyBossType enemyBoss{};
};

// The player's characters have a gauge on their cards as well.
class ArmyHPGauge : public EnemyHPGauge {
public:
    ArmyHPGauge(BattleUnitType unitType, CharaModelType modelType, Engine::SceneObject& gaugeParent,
                Engine::Ref<CommandSelecter> cards, int32_t index);

    void SetHpGauge(int32_t hp);
    void UpdateHpGauge(int32_t hp);

private:
    Engine::Ref<Engine::Image> health;
};

// The bar that trails behind. It waits a moment, then follows: the greater the distance, the faster.
class HpShiftHandler : public Engine::Component {
    COMPONENT(HpShiftHandler)
public:
    void UpdateGaugeMessage(float amount);
    void OnCreated() override;
    void OnEnabled() override;

private:
    void SetShiftGaugeSpeed();
    Engine::Routine NotifyShiftGauge();

    Engine::Ref<Engine::Image> pinchShiftImage_;
    float targetFillAmount_ = 0;
    float ShiftGaugeSpeed = 1; // per second
    bool isShifting_ = false;
    bool isDecrease_ = false;
};

} // namespace Gui::Battle
