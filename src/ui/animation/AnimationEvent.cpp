#include "ui/animation/AnimationEvent.h"

#include "engine/Random.h"
#include "engine/animation/Animator.h"
#include "engine/stage/Stage.h"

namespace Gui::Utils {

COMPONENT_TYPE(AnimationEvent, Engine::Component, OPERATION(StateChange), OPERATION(SetTrigger),
               OPERATION(setBoolTrue), OPERATION(setBoolFalse), OPERATION(Close), OPERATION(Skip),
               OPERATION(StartAnimation), OPERATION(GetGachaAnimationData),
               OPERATION(GetBaseGachaAnimationData), OPERATION(RaretyReset), OPERATION(blinkAnimation));

namespace {

constexpr const char* GachaView = "GachaRoot/GachaView";
constexpr const char* BuildingView = "BuildingRoot/BuildingView";

Engine::Ref<Engine::SceneObject> FindInScenes(std::string_view path) {
    const std::string_view root = path.substr(0, path.find('/'));
    for (const auto& object : Engine::Stage::Current().GetScenes().AllRoots())
        if (object->Name() == root)
            if (const auto found = object->Find(path.substr(root.size() + 1))) return found; // 1 for the "/"
    return {};
}

Engine::Animator& AnimatorOf(const Engine::Component& component) {
    return *component.Host().GetComponent<Engine::Animator>();
}

} // namespace

void AnimationEvent::StateChange(int32_t state) {
    AnimatorOf(*this).SetInteger("State", state);
}
void AnimationEvent::SetTrigger() {
    AnimatorOf(*this).SetTrigger("isTrigger");
}
void AnimationEvent::setBoolTrue(const std::string& name) {
    AnimatorOf(*this).SetBool(name, true);
}
void AnimationEvent::setBoolFalse(const std::string& name) {
    AnimatorOf(*this).SetBool(name, false);
}

void AnimationEvent::Close() {
    if (AnimatorOf(*this).GetBool("isLast")) Skip();
}

void AnimationEvent::Skip() {
    if (const auto view = FindInScenes(GachaView)) view->Send("Close");
    Host().Parent()->SetActive(false);
}

bool AnimationEvent::RequestDataFrom(const char* view) {
    const auto found = FindInScenes(view);
    if (found) found->Send("getGachaAnimationData", m_count);
    return static_cast<bool>(found);
}

void AnimationEvent::GetGachaAnimationData() {
    const bool isRequested = RequestDataFrom(GachaView);
    if (!isRequested) RequestDataFrom(BuildingView);
    ++m_count;
}

void AnimationEvent::GetBaseGachaAnimationData() {
    const bool isRequested = RequestDataFrom(BuildingView);
    if (isRequested) ++m_count;
}

void AnimationEvent::RaretyReset() {
    const auto flatten = [](const Engine::Ref<Engine::SceneObject>& picture) {
        if (picture) picture->SetLocalScale({9, 0, 1}); // wide, but without height
    };
    for (Engine::SceneObject* star : Host().Find("Rarety")->Children()) {
        star->SetLocalScale(0);
        flatten(star->Find("Image_seiko"));
        // The second picture has one of two names.
        const Engine::Ref<Engine::SceneObject> second = star->Find("Image_seiko (1)");
        flatten(second ? second : star->Find("Image_seiko1"));
    }
}

void AnimationEvent::blinkAnimation() {
    const float secondsToNextBlink = Engine::Random::Float(3, 12);
    StartRoutine(blinkWait(this, secondsToNextBlink));
}

Engine::Routine AnimationEvent::blinkWait(Engine::Ref<AnimationEvent> self, float seconds) {
    co_await Engine::Seconds(seconds);
    AnimatorOf(*self).SetTrigger("Blink");
}

} // namespace Gui::Utils
