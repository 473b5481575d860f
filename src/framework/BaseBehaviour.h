#pragma once

#include "engine/stage/Component.h"
#include "engine/time/Tween.h"

#include <concepts>
#include <functional>

namespace Engine {
class Button;
class OpacityGroup;
} // namespace Engine

namespace Core {

enum class SeType : int32_t;

// The base class of nearly all views, popups, list cells and services, with the animations that windows
// share. An animation disables input while it runs. If it is stopped early, input is enabled again and the
// callback is dropped. After the WithoutEventSystem variants, the caller has to enable input.
class BaseBehaviour : public Engine::Component {
    COMPONENT(BaseBehaviour)
public:
    using Callback = std::function<void()>;

    // Pops the window up from zero size, and activates it if it was hidden.
    Engine::Tween OpenPopupWindow(Engine::SceneObject& window, Callback callback = {});
    Engine::Tween OpenPopupWindowWithoutEventSystem(Engine::SceneObject& window, Callback callback = {});
    // Shrinks the window to zero size. The callback has to hide it.
    Engine::Tween ClosePopupWindow(Engine::SceneObject& window, Callback callback = {});
    Engine::Tween ClosePopupWindowWithoutEventSystem(Engine::SceneObject& window, Callback callback = {});

    // Slides the window to x, in the coordinates of its parent.
    Engine::Tween OpenSlideSideMenu(Engine::SceneObject& window, float x, float delay, float duration,
                                    Callback callback = {});
    Engine::Tween CloseSlideSideMenu(Engine::SceneObject& window, float x, float delay, float duration,
                                     Callback callback = {});
    Engine::Tween CloseSlideSideMenuWithoutEventSystem(Engine::SceneObject& window, float x, float delay,
                                                       float duration, Callback callback = {});

    Engine::Tween FadeInCanvas(Engine::OpacityGroup& canvasGroup, float delay, float fadeTime,
                               Callback callback = {});
    Engine::Tween FadeInCanvasWithoutEventSystem(Engine::OpacityGroup& canvasGroup, float delay,
                                                 float fadeTime, Callback callback = {});
    Engine::Tween FadeOutCanvas(Engine::OpacityGroup& canvasGroup, float delay, float fadeTime,
                                Callback callback = {});

    // For a panel beside a list. Input stays enabled, so that players can tap the next tile without waiting.
    static void FadeInAgain(Engine::OpacityGroup& canvasGroup); // to show changed contents
    static Engine::Tween SlidePanel(Engine::SceneObject& window, float x, float duration);

protected:
    // Replaces a button's action and sound. Clicks are ignored while input is disabled: if two buttons are
    // hit in one frame, the first can lock out the second.
    void Listen(Engine::Ref<Engine::Button> button, Callback call); // with the click sound
    void Listen(Engine::Ref<Engine::Button> button, SeType sound, Callback call);

    // Keeps input off for this many seconds of real time. Needed where a button that can't be undone lies
    // where the player has just tapped: the second tap of a double tap would press it.
    void IgnoreSecondTap(float seconds);

    // Wraps a callback for code that may outlive this object. The wrapper does nothing once the object is
    // gone, or if the callback is empty.
    template <class Call> auto IfAlive(Call call) {
        return [ self = Engine::Ref(this), call = std::move(call) ]<class... Arguments>(
            Arguments && ... arguments) requires std::invocable<const Call&, Arguments...> {
            if constexpr (std::same_as<Call, Callback>)
                if (!call) return;
            if (self) call(std::forward<Arguments>(arguments)...);
        };
    }

    // isChangeActive: whether input is enabled again at the end.
    Engine::Tween CloseSlideSideMenu(Engine::SceneObject& window, float x, float delay, float duration,
                                     bool isChangeActive, Callback callback);

private:
    Engine::Tween Open(Engine::SceneObject& window, bool isChangeActive, Callback callback);
    Engine::Tween Close(Engine::SceneObject& window, bool isChangeActive, Callback callback);
    Engine::Tween Fade(Engine::OpacityGroup& canvasGroup, float alpha, float delay, float fadeTime,
                       bool isChangeActive, Callback callback);
    Engine::Tween BlockInputDuring(Engine::Tween tween, bool isChangeActive, Callback callback);
};

} // namespace Core
