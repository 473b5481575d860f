#pragma once

#include "engine/Event.h"
#include "engine/stage/Component.h"

namespace Engine {

class Animator;
class ObjectTemplate;

// Plays films on its object. A film isn't a video file but an object template whose root has an animator. It
// ends when a state without a next state has been played.
class VideoPlayer : public Component {
    COMPONENT(VideoPlayer)
public:
    Event<> Ended; // not after Stop

    // Sets the film that Play starts. Throws if it has no animator.
    void SetClip(const ObjectTemplate& clip);
    void Play();
    void Stop(); // the last frame stays visible

    void OnUpdate() override;

private:
    Ref<Animator> m_film;
};

} // namespace Engine
