#pragma once

namespace Gui::RaidTop {

// What the pieces of the raid's screen ask for and tell each other, each with one argument. The answer to a
// question has its name with "On" before it.
enum class RaidTopEvents {
    ReceiveRaidStatus, // Ptr<RaidTopViewModel>: the screen is built anew
    UpdateRaidMain,    // Ptr<RaidTopViewModel>: once a second, as the boss's times pass
    OnUpdateRaidMain,  // Ptr<RaidTopViewModel>
    ClickBattle,       // Ptr<DeckModel>
    UpdatePushConfig,  // RaidPushConfigModel
    OpenItemDetail,    // CommonItemModel

    ClickCPRecoverSingle, // CommonItemModel: what the player pays with
    ClickCPRecoverAll,    // CommonItemModel
    OnRecoverCP,          // int32_t: how many points there were before

    GetRanking,        // RaidBossViewModel: its first places
    OnGetRanking,      // Ptr<RaidRankingModel>
    GetRangeRanking,   // GetRaidRankingRequestModel
    OnGetRangeRanking, // Ptr<RaidRankingModel>
    GetSelfRanking,    // RaidBossViewModel: where the player stands
    OnGetSelfRanking,  // Ptr<RaidRankingModel>
    GetTotalRanking,   // None
    OnGetTotalRanking, // RaidManager::TotalRanking
    GetUserProfile,    // std::string: the player's code
    OpenDeckInfo,      // Ptr<RaidUserDetailModel>

    // Other screens, from which the player returns to this one.
    GotoMission,          // None
    GotoCharacterPreview, // int32_t: the character
    GotoRaidGroup,        // None
};

struct None {};

} // namespace Gui::RaidTop
