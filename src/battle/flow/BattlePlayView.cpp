#include "battle/flow/BattlePlayView.h"

#include "battle/flow/BattleCharacterList.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/time/Clock.h"

namespace Gui::Battle {

COMPONENT_TYPE(BattleUpdateController, Engine::Component);
COMPONENT_TYPE(BattlePlayBaseView, Engine::Component, FIELD("SpriteBackGroud", SpriteBackGroud));
COMPONENT_TYPE(BattlePlayView, BattlePlayBaseView);
COMPONENT_TYPE(BattlePlayRoot, Engine::Component, FIELD("View", View));

void BattleUpdateController::Init(BattlePlayView& view) {
    view_ = view;
    isActive = true;
}
void BattleUpdateController::OnUpdate() {
    if (view_ && isActive) view_->UpdateProcess();
}

BattlePlayView::BattlePlayView() = default;
BattlePlayView::~BattlePlayView() = default;

void BattlePlayRoot::OnStart() {
    View->Init();
}
void BattlePlayView::Init() {}
void BattlePlayView::UpdateProcess() {}
void BattlePlayView::UpdateTotalHp() {}
void BattlePlayView::Retire() {}

void BattlePlayView::ChangeGameSpeed(BattleSpeedFactor speed, bool isSave) {
    if (isSave) GameSpeed = speed;
    Engine::Clock::SetTimeScale(static_cast<float>(speed));
}
void BattlePlayView::ResetGameSpeed() {
    ChangeGameSpeed(GameSpeed, false);
}

} // namespace Gui::Battle
