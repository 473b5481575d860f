#pragma once

#include <cstdint>
#include <functional>

namespace Gui {

// Where the game offers something for a watched video.
enum class AdRewardType : int32_t {
    None = 0,
    Gacha = 1,
    Shop = 2,
    Mission = 3,
    Home = 4,
};

struct AdRewardUtils {
    // The player wants videos at all, and the server offers them there.
    static bool IsEnableAdReward(AdRewardType type);

    // Plays one. Watched to its end, it calls back with the loading window still open: the reward is to be
    // asked for. Otherwise the player is told, and nobody is called.
    static void ShowAd(std::function<void()> watched);
};

} // namespace Gui
