#pragma once

#include <cstdint>
#include <functional>

namespace Gui {

// Where the game offers a reward for watching a video.
enum class AdRewardType : int32_t {
    None = 0,
    Gacha = 1,
    Shop = 2,
    Mission = 3,
    Home = 4,
};

struct AdRewardUtils {
    // Whether the player allows videos and the server offers them in this place.
    static bool IsEnableAdReward(AdRewardType type);

    // Plays a video. If it is watched to the end, calls back with the loading window still open, ready to
    // request the reward. Otherwise shows a message and doesn't call back.
    static void ShowAd(std::function<void()> watched);
};

} // namespace Gui
