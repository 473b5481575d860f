#include "battle/units/CharacterBaseParam.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/units/BattleScreen.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

CharacterBaseParam::~CharacterBaseParam() {
    for (Engine::RoutineHandle& routine : m_routines) routine.Stop();
}

BattleScreen& CharacterBaseParam::Screen() const {
    return BattleScreen::Current();
}

Engine::RoutineHandle CharacterBaseParam::StartRoutine(Engine::Routine routine) {
    std::erase_if(m_routines, [](const Engine::RoutineHandle& old) { return !old.IsRunning(); });
    const Engine::RoutineHandle started = PlayView->StartRoutine(std::move(routine));
    if (started.IsRunning()) m_routines.push_back(started);
    return started;
}

Engine::Vector3 CharacterBaseParam::Position() const {
    return Self ? Self->WorldPosition() : InitPos;
}

void CharacterBaseParam::SetPosition(Engine::Vector3 position) {
    if (Self) Self->SetWorldPosition({position.X, position.Y, position.Y * 0.5f});
}

Engine::Vector3 CharacterBaseParam::Scale() const {
    return Self->LocalScale();
}

void CharacterBaseParam::SetScale(Engine::Vector3 scale) {
    Self->SetLocalScale(scale);
}

} // namespace Gui::Battle
