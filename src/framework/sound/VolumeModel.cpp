#include "framework/sound/VolumeModel.h"

namespace Gui::OtherSetting {

RECORD(VolumeModel, FIELD("bgmVolume", bgmVolume), FIELD("seVolume", seVolume),
       FIELD("VoiceVolume", VoiceVolume), FIELD("mute", mute));

} // namespace Gui::OtherSetting
