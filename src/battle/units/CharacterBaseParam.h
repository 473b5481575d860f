#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/Math.h"
#include "engine/Ptr.h"
#include "engine/Ref.h"
#include "engine/time/Routine.h"

#include <vector>

namespace Core {
enum class EnemyBossType : int32_t;
}
namespace Engine {
class Figure;
class SceneObject;
} // namespace Engine

namespace Gui::Battle {

class ArmySkillGauge;
class BattleCharacterHUD;
class BattleCharacterParam;
class BattlePlayView;
class BattleScreen;
class CharacterAnimator;
class CharacterAnimState;
class CharacterBase;
struct BattleCharacterDamage;
struct BattleSkillTargetModel;

// A unit's kind, position and parts. It owns its records, but its scene objects may be destroyed before it.
class CharacterBaseParam : public Engine::Object {
public:
    ::Gui::Battle::ActionState ActionState{};
    BattleUnitType UnitType{};
    CharaModelType ModelType{};
    Engine::Ref<BattlePlayView> PlayView;
    Engine::Ref<Engine::SceneObject> Self;
    Engine::Ref<Engine::SceneObject> Model;
    Engine::Ref<Engine::Figure> Skeleton;
    Engine::Ref<BattleCharacterHUD> CharaHud; // null if it isn't shown

    Engine::Ptr<BattleCharacterParam> CharaParam; // its values, and the effects on it
    Engine::Ptr<BattleCharacterDamage> CharaDamage;
    Engine::Ptr<ArmySkillGauge> SkillGauge;
    Engine::Ptr<CharacterAnimator> Animator;
    Engine::Ptr<CharacterAnimState> AnimationState;

    Engine::Ref<CharacterBase> MoveTarget;                // the unit it walks to and attacks
    std::vector<Engine::Ref<CharacterBase>> SkillTargets; // the units its skill brings to the front
    std::vector<Engine::Ptr<BattleSkillTargetModel>> AbilityTargets; // of its current skill

    Engine::Vector3 InitPos;        // its place in the formation
    Engine::Vector3 SkillTargetPos; // where it stood before a skill moved it

    ~CharacterBaseParam() override;

    BattleScreen& Screen() const;

    // Runs a routine on the battle view. It stops when this unit is destroyed, so it may use the unit's
    // members.
    Engine::RoutineHandle StartRoutine(Engine::Routine routine);

    // In world space. A unit's depth (Z) follows from its Y.
    Engine::Vector3 Position() const;
    void SetPosition(Engine::Vector3 position);
    Engine::Vector3 WorldButtomPos() const { return Position(); } // at its feet
    Engine::Vector3 Scale() const;
    void SetScale(Engine::Vector3 scale);

protected:
    float CharaRendererIdeaY = 0; // the height of the figure

private:
    std::vector<Engine::RoutineHandle> m_routines;
};

} // namespace Gui::Battle
