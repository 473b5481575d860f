#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/stage/SceneObject.h"

#include <array>
#include <functional>

namespace Gui::Battle {

class BattleCameraController;
class BattlePlayView;
class CharacterBase;

// A number that jumps off a unit and fades.
class DamageCounter : public Engine::Component {
    COMPONENT(DamageCounter)
public:
    bool isPlaying = false;

    // `start` keeps it from covering numbers that are still moving.
    void DisplayDamage(BattleUnitType side, int32_t damage, bool isLarge, Engine::Vector2 start,
                       std::function<void()> calllBack);
    void MoveNewIntoView(const BattleCameraController& camera); // if it would jump out of it
    void ResetDamgerUi(bool isShow);

private:
    Engine::Vector2 FistArmyUpMove{-100, 100}; // where it jumps to
    Engine::Vector2 FistEnemyUpMove{100, 100};
    Engine::Ref<Engine::SceneObject> ChraChildNumber;
    Engine::Vector2 m_leap; // of the present number
    bool m_isNew = false;
};

// The damage numbers of one unit: red if the attacker had the stronger element, blue if the weaker, otherwise
// yellow. Finished numbers are reused.
class DamageDisplay : public Engine::Object {
public:
    explicit DamageDisplay(Engine::SceneObject& damageParent) : CharaDamageParent(damageParent) {}

    void CharaDamageParamInit(BattlePlayView& playView);
    // Shows the damage to a unit: at once, or a little later if other numbers are still moving.
    void Show(int32_t damage, CharacterBase& shower, AttackAttr damageAttr);
    void MoveNewIntoView(const BattleCameraController& camera) const;
    void ClearDisplayDamage();

private:
    using Node = Engine::Ref<Engine::SceneObject>;
    struct Colour {
        const char* Prefix;
        Node Template;
        int32_t Count = 1;
    };

    Colour& ColourOf(AttackAttr attribute);
    Node MakeCounter(const Colour& colour) const;
    Node GetFreeCounter(Colour& colour) const;
    static Engine::Routine StartDamagePlay(Engine::Ref<DamageDisplay> self,
                                           Engine::Ref<DamageCounter> counter, AttackAttr attribute,
                                           int32_t damage, Engine::Ref<CharacterBase> shower);

    Node CharaDamageParent;
    Engine::Ref<BattlePlayView> PlayView;
    std::array<Colour, 3> m_colours{
        {{"YellowNormalCounter", {}}, {"RedAdvantageCounter", {}}, {"BlueDisAdvantagName", {}}}};
    int32_t CurrentMovingCount = 0;
};

} // namespace Gui::Battle
