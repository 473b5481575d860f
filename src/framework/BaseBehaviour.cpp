#include "framework/BaseBehaviour.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

namespace Core {

COMPONENT_TYPE(BaseBehaviour, Engine::Component);

using Engine::Ease;
using Engine::OpacityGroup;
using Engine::SceneObject;
using Engine::Tween;

namespace {

constexpr float OpeningTime = 0.3f, ClosingTime = 0.2f;

// Doesn't switch input off while a lock blocks it: the lock's owner only releases the lock, so input would
// stay off.
void SwitchInput(bool isOn) {
    const Engine::Ref<Gui::EventSystemUtils> input = Gui::EventSystemUtils::Instance();
    if (input && input->IsActiveEventSystem() != isOn) input->SetEventSystem(isOn);
}

void Play(SeType sound) {
    if (const Engine::Ref<Sound::SoundManager> sounds = Sound::SoundManager::Instance())
        sounds->PlaySe(sound);
}

} // namespace

void BaseBehaviour::Listen(Engine::Ref<Engine::Button> button, Callback call) {
    Listen(button, SeType::Click, std::move(call));
}

void BaseBehaviour::Listen(Engine::Ref<Engine::Button> button, SeType sound, Callback call) {
    const auto clicked = [call = std::move(call), sound] {
        Play(sound);
        call();
    };
    button->Clicked.RemoveAll();
    Gui::UiEventExtensions::AddListenerCheckEventSystem(button->Clicked, this, clicked);
}

void BaseBehaviour::IgnoreSecondTap(float seconds) {
    Engine::Timers::Once(this, seconds, [lock = Gui::InputLock::Take()]() mutable { lock.Release(); });
}

Tween BaseBehaviour::BlockInputDuring(Tween tween, bool isChangeActive, Callback callback) {
    // With isChangeActive, input is free again at the end, and also if the animation is stopped early: the
    // lock then opens by itself. Otherwise input stays off until the caller switches it on.
    Gui::InputLock lock;
    if (isChangeActive)
        lock = Gui::InputLock::Take();
    else
        SwitchInput(false);
    return tween.OnComplete([self = Engine::Ref<BaseBehaviour>(this), isChangeActive, lock,
                             callback = std::move(callback)]() mutable {
        lock.Release();
        if (isChangeActive) SwitchInput(true); // the caller may have switched it off
        if (callback && self) callback();
    });
}

Tween BaseBehaviour::Open(SceneObject& window, bool isChangeActive, Callback callback) {
    Play(SeType::WindowOpen);
    window.SetActive(true);
    window.SetLocalScale(0);
    return BlockInputDuring(Engine::Tweens::Scale(window, {1, 1, 0}, OpeningTime).SetEase(Ease::OutBack),
                            isChangeActive, std::move(callback));
}

Tween BaseBehaviour::Close(SceneObject& window, bool isChangeActive, Callback callback) {
    Play(SeType::WindowClose);
    return BlockInputDuring(Engine::Tweens::Scale(window, 0, ClosingTime).SetEase(Ease::InBack),
                            isChangeActive, std::move(callback));
}

Tween BaseBehaviour::Fade(OpacityGroup& canvasGroup, float alpha, float delay, float fadeTime,
                          bool isChangeActive, Callback callback) {
    return BlockInputDuring(canvasGroup.FadeTo(alpha, fadeTime).SetDelay(delay).SetEase(Ease::Linear),
                            isChangeActive, std::move(callback));
}

Tween BaseBehaviour::OpenPopupWindow(SceneObject& window, Callback callback) {
    return Open(window, /*isChangeActive=*/true, std::move(callback));
}
Tween BaseBehaviour::OpenPopupWindowWithoutEventSystem(SceneObject& window, Callback callback) {
    return Open(window, /*isChangeActive=*/false, std::move(callback));
}
Tween BaseBehaviour::ClosePopupWindow(SceneObject& window, Callback callback) {
    return Close(window, /*isChangeActive=*/true, std::move(callback));
}
Tween BaseBehaviour::ClosePopupWindowWithoutEventSystem(SceneObject& window, Callback callback) {
    return Close(window, /*isChangeActive=*/false, std::move(callback));
}

Tween BaseBehaviour::OpenSlideSideMenu(SceneObject& window, float x, float delay, float duration,
                                       Callback callback) {
    // Opening and closing are the same movement; only x differs.
    return CloseSlideSideMenu(window, x, delay, duration, /*isChangeActive=*/true, std::move(callback));
}
Tween BaseBehaviour::CloseSlideSideMenu(SceneObject& window, float x, float delay, float duration,
                                        Callback callback) {
    return CloseSlideSideMenu(window, x, delay, duration, /*isChangeActive=*/true, std::move(callback));
}
Tween BaseBehaviour::CloseSlideSideMenuWithoutEventSystem(SceneObject& window, float x, float delay,
                                                          float duration, Callback callback) {
    return CloseSlideSideMenu(window, x, delay, duration, /*isChangeActive=*/false, std::move(callback));
}
Tween BaseBehaviour::CloseSlideSideMenu(SceneObject& window, float x, float delay, float duration,
                                        bool isChangeActive, Callback callback) {
    return BlockInputDuring(
        Engine::Tweens::MoveLocalX(window, x, duration).SetDelay(delay).SetEase(Ease::Linear), isChangeActive,
        std::move(callback));
}

Tween BaseBehaviour::FadeInCanvas(OpacityGroup& canvasGroup, float delay, float fadeTime, Callback callback) {
    return Fade(canvasGroup, 1, delay, fadeTime, /*isChangeActive=*/true, std::move(callback));
}
Tween BaseBehaviour::FadeInCanvasWithoutEventSystem(OpacityGroup& canvasGroup, float delay, float fadeTime,
                                                    Callback callback) {
    return Fade(canvasGroup, 1, delay, fadeTime, /*isChangeActive=*/false, std::move(callback));
}
Tween BaseBehaviour::FadeOutCanvas(OpacityGroup& canvasGroup, float delay, float fadeTime,
                                   Callback callback) {
    return Fade(canvasGroup, 0, delay, fadeTime, /*isChangeActive=*/true, std::move(callback));
}

void BaseBehaviour::FadeInAgain(OpacityGroup& canvasGroup) {
    constexpr float FadeTime = 0.3f;
    canvasGroup.SetAlpha(0);
    canvasGroup.FadeTo(1, FadeTime).SetEase(Ease::Linear);
}

Tween BaseBehaviour::SlidePanel(SceneObject& window, float x, float duration) {
    return Engine::Tweens::MoveLocalX(window, x, duration).SetEase(Ease::Linear);
}

} // namespace Core
