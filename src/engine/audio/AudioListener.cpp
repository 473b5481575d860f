#include "engine/audio/AudioListener.h"

#include "engine/audio/AudioMixer.h"

namespace Engine {

COMPONENT_TYPE(AudioListener, Component);

void AudioListener::OnEnabled() {
    AudioMixer::Current().SetListening(true);
}
void AudioListener::OnDisabled() {
    AudioMixer::Current().SetListening(false);
}

} // namespace Engine
