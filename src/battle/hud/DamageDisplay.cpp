#include "battle/hud/DamageDisplay.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/hud/BattleCameraController.h"
#include "battle/hud/BattleUIController.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/SkillCommands.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/time/Tween.h"

namespace Gui::Battle {

COMPONENT_TYPE(DamageCounter, Engine::Component, OPTIONAL_FIELD("armyLeap", FistArmyUpMove),
               OPTIONAL_FIELD("enemyLeap", FistEnemyUpMove), CHILD_PATH("Number"));

void DamageCounter::ResetDamgerUi(bool isShow) {
    isPlaying = false;
    ChraChildNumber = Host().Find("Number");
    for (Engine::SceneObject* object : {&Host(), &*ChraChildNumber}) {
        object->SetLocalPosition({});
        object->SetLocalScale(1);
    }
    Host().SetActive(isShow);
}

void DamageCounter::DisplayDamage(BattleUnitType side, int32_t damage, bool isLarge, Engine::Vector2 start,
                                  std::function<void()> calllBack) {
    constexpr float LargeScale = 1.2f, LeapSeconds = 1;
    ResetDamgerUi(true);
    Host().SetLocalPosition(start);
    const auto opacity = ChraChildNumber->GetComponent<Engine::OpacityGroup>();
    opacity->SetAlpha(1);
    Host().SetAsLastSibling();
    ChraChildNumber->GetComponent<Engine::Label>()->SetText(std::to_string(damage));
    Host().SetLocalScale(isLarge ? LargeScale : 1);

    m_leap = side == BattleUnitType::Army ? FistArmyUpMove : FistEnemyUpMove;
    Engine::Tweens::MoveLocal(*ChraChildNumber, m_leap, LeapSeconds)
        .SetEase(Engine::Ease::OutCircular)
        .OnComplete(this, [this, opacity, calllBack = std::move(calllBack)] {
            ResetDamgerUi(false);
            opacity->SetAlpha(0);
            calllBack();
        });
    isPlaying = m_isNew = true;
}

void DamageCounter::MoveNewIntoView(const BattleCameraController& camera) {
    if (!std::exchange(m_isNew, false) || !isPlaying) return;
    constexpr float BothOutlines = 8;
    const float end = Host().WorldTransform().Apply(m_leap).X;
    const float width = (ChraChildNumber->GetComponent<Engine::Label>()->PreferredWidth() + BothOutlines) *
                        Host().WorldScale().X;
    Host().SetWorldPosition(Host().WorldPosition() + Engine::Vector3(camera.DistanceIntoView(end, width), 0));
}

DamageDisplay::Colour& DamageDisplay::ColourOf(AttackAttr attribute) {
    constexpr size_t Yellow = 0, Red = 1, Blue = 2; // in the order of m_colours
    return m_colours[attribute == AttackAttr::Advantage      ? Red
                     : attribute == AttackAttr::Disadvantage ? Blue
                                                             : Yellow];
}

DamageDisplay::Node DamageDisplay::MakeCounter(const Colour& colour) const {
    Engine::SceneObject& counter = colour.Template->Copy(CharaDamageParent);
    counter.SetName(colour.Prefix + std::to_string(colour.Count));
    return counter;
}

void DamageDisplay::CharaDamageParamInit(BattlePlayView& playView) {
    PlayView = playView;
    const BattleUIController& ui = *playView.UiController;
    // In the order of m_colours.
    const Node templates[] = {ui.DamageNormalYellowTF, ui.DamageAdvanceRedTF, ui.DamageDisAdvanceBlueTF};
    for (size_t index = 0; index < m_colours.size(); ++index) {
        m_colours[index].Template = templates[index];
        if (!CharaDamageParent->Find(m_colours[index].Prefix + std::string("1")))
            MakeCounter(m_colours[index]);
    }
}

DamageDisplay::Node DamageDisplay::GetFreeCounter(Colour& colour) const {
    for (int32_t number = 1; number <= colour.Count; ++number) {
        const Node counter = CharaDamageParent->Find(colour.Prefix + std::to_string(number));
        if (counter && !counter->GetComponent<DamageCounter>()->isPlaying) return counter;
    }
    ++colour.Count;
    return MakeCounter(colour);
}

void DamageDisplay::Show(int32_t damage, CharacterBase& shower, AttackAttr damageAttr) {
    const auto counter = GetFreeCounter(ColourOf(damageAttr))->GetComponent<DamageCounter>();
    PlayView->StartRoutine(StartDamagePlay(this, counter, damageAttr, damage, shower));
}

// Runs on the battle's view, and so may outlive the unit and its display.
Engine::Routine DamageDisplay::StartDamagePlay(Engine::Ref<DamageDisplay> self,
                                               Engine::Ref<DamageCounter> counter, AttackAttr attribute,
                                               int32_t damage, Engine::Ref<CharacterBase> shower) {
    constexpr int32_t Rows = 4;
    constexpr float RowHeight = 54, BesideTheFace = 50, WaitForOthers = 0.2f;
    const int32_t row = self->CurrentMovingCount % Rows;
    ++self->CurrentMovingCount;
    if (self->CurrentMovingCount >= 2) co_await Engine::Seconds(WaitForOthers);
    if (!self || !counter || !shower) co_return; // destroyed during the wait
    if (!shower->Self || !shower->Self->IsActive()) {
        self->ClearDisplayDamage();
        co_return;
    }
    shower->PlayDamageColor();
    const bool isLarge =
        attribute == AttackAttr::Advantage || self->PlayView->Commands->BattleSkillComboCount > 1;
    const Engine::Vector2 start{shower->UnitType == BattleUnitType::Army ? -BesideTheFace : BesideTheFace,
                                -RowHeight * static_cast<float>(row)};
    counter->DisplayDamage(shower->UnitType, damage, isLarge, start, [self] {
        if (self && self->CurrentMovingCount > 0) --self->CurrentMovingCount;
    });
}

void DamageDisplay::MoveNewIntoView(const BattleCameraController& camera) const {
    for (Engine::SceneObject* child : CharaDamageParent->Children())
        if (const auto counter = child->GetComponent<DamageCounter>()) counter->MoveNewIntoView(camera);
}

// Hides all numbers. Their tweens still run to the end.
void DamageDisplay::ClearDisplayDamage() {
    CurrentMovingCount = 0;
    if (!CharaDamageParent) return;
    for (Engine::SceneObject* child : CharaDamageParent->Children())
        if (const auto counter = child->GetComponent<DamageCounter>()) counter->ResetDamgerUi(false);
}

} // namespace Gui::Battle
