#pragma once

#include "engine/data/Field.h"

namespace Gui::OtherSetting {

// The volumes as stored in the local save.
struct VolumeModel {
    float bgmVolume = 0;
    float seVolume = 0;
    float VoiceVolume = 0;
    bool mute = false;

    static const Engine::RecordType Type;
};

} // namespace Gui::OtherSetting
