#pragma once

#include "engine/Event.h"
#include "engine/stage/Component.h"

namespace Engine {

class Animator;
class ObjectTemplate;

// Shows films on its object. A film is a template that an animator on its first node moves, drawn as it runs;
// it is over when a state has come to its end and leads to no other.
class VideoPlayer : public Component {
    COMPONENT(VideoPlayer)
public:
    Event<> Ended; // not after Stop

    // The film that Play begins. Raises when nothing moves it.
    void SetClip(const ObjectTemplate& clip);
    void Play();
    void Stop(); // the last picture stays

    void OnUpdate() override;

private:
    Ref<Animator> m_film;
};

} // namespace Engine
