#include "battle/hud/SupportTimeBar.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/time/Tween.h"

namespace Gui::Battle {

SupportTimeBar::SupportTimeBar(Engine::SceneObject& root)
    : SupportName(root.Find("PlayerName")), SupportTime(root.Find("TimeDown")) {
    root.SetActive(true);
}

void SupportTimeBar::SetPosition(Engine::Vector3 position) {
    SupportName->SetLocalPosition(position);
    SupportTime->SetLocalPosition(position);
}

void SupportTimeBar::InitSupportTimeBar(const std::string& playerName) {
    SupportName->SetActive(true);
    SupportTime->SetActive(false);
    Engine::Label& name = *SupportName->Find("BackGround/Text")->GetComponent<Engine::Label>();
    name.SetRich(false); // chosen by another player, so no markup
    name.SetText(playerName);
    // No time has passed yet. UpdateSupportTime would ignore this.
    SupportTime->Find("BackGround/Time")->GetComponent<Engine::Image>()->SetFill(0);
}

void SupportTimeBar::HidenSupportName() {
    SupportName->SetActive(false);
    SupportTime->SetActive(true);
    SupportTime->SetLocalScale(0);
    Engine::Tweens::Scale(*SupportTime, 1, /*seconds=*/1).SetEase(Engine::Ease::Linear);
}

void SupportTimeBar::UpdateSupportTime(float currentSupTime) {
    if (currentSupTime > 0 && currentSupTime <= 1)
        SupportTime->Find("BackGround/Time")->GetComponent<Engine::Image>()->SetFill(currentSupTime);
}

void SupportTimeBar::TimeDownHideAnimation() {
    SupportTime->SetLocalScale(1);
    Engine::Tweens::Scale(*SupportTime, 0, /*seconds=*/0.3f)
        .SetEase(Engine::Ease::Linear)
        .OnComplete(SupportTime, [time = SupportTime] { time->SetActive(false); });
}

} // namespace Gui::Battle
