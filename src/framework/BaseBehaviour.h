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

// What nearly every view, popup, list cell and service of the game is, with the movements that all windows
// share. Each takes the input away while it runs; killed before its end, it gives it back and calls nobody.
// The forms called WithoutEventSystem leave it off until the caller switches it on.
class BaseBehaviour : public Engine::Component {
    COMPONENT(BaseBehaviour)
public:
    using Callback = std::function<void()>;

    // Pops up from nothing, shown if it was hidden.
    Engine::Tween OpenPopupWindow(Engine::SceneObject& window, Callback callback = {});
    Engine::Tween OpenPopupWindowWithoutEventSystem(Engine::SceneObject& window, Callback callback = {});
    // Shrinks to nothing and stays there; hiding it is up to the callback.
    Engine::Tween ClosePopupWindow(Engine::SceneObject& window, Callback callback = {});
    Engine::Tween ClosePopupWindowWithoutEventSystem(Engine::SceneObject& window, Callback callback = {});

    // Slides to the side, x in the parent.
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

    // For a panel beside a list. Touches stay on: who taps one tile after the other is faster than these.
    static void AppearAnew(Engine::OpacityGroup& canvasGroup); // with something else to say
    static Engine::Tween SlideBeside(Engine::SceneObject& window, float x, float duration);

protected:
    // What a button does from now on, with its sound. It is heard only while the input is on: of two buttons
    // hit in one frame, the first can lock out the second.
    void Listen(Engine::Ref<Engine::Button> button, Callback call); // a click
    void Listen(Engine::Ref<Engine::Button> button, Callback call, SeType sound);

    // For somebody who lives longer, with whatever he tells: the call is dropped when this object has gone by
    // then, and so is an empty one.
    template <class Call> auto WhileHere(Call call) {
        return [ self = Engine::Ref(this), call = std::move(call) ]<class... Told>(
            Told && ... told) requires std::invocable<const Call&, Told...> {
            if constexpr (std::same_as<Call, Callback>)
                if (!call) return;
            if (self) call(std::forward<Told>(told)...);
        };
    }

    Engine::Tween CloseSlideSideMenu(Engine::SceneObject& window, float x, float delay, float duration,
                                     bool isChangeActive, Callback callback);

private:
    Engine::Tween Open(Engine::SceneObject& window, bool isChangeActive, Callback callback);
    Engine::Tween Close(Engine::SceneObject& window, bool isChangeActive, Callback callback);
    Engine::Tween Fade(Engine::OpacityGroup& canvasGroup, float alpha, float delay, float fadeTime,
                       bool isChangeActive, Callback callback);
    Engine::Tween End(Engine::Tween tween, bool isChangeActive, Callback callback);
};

} // namespace Core
