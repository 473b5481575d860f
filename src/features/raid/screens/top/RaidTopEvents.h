#pragma once

namespace Gui::RaidTop {

// Events between the parts of the raid screen, each with one argument. A reply has the name of its request
// with "On" before it, except that OpenDeckInfo replies to GetUserProfile, and OnRecoverCP to both
// ClickCPRecover events.
enum class RaidTopEvents {
    ReceiveRaidStatus, // Ptr<RaidTopViewModel>: rebuilds the screen
    UpdateRaidMain,    // Ptr<RaidTopViewModel>: once a second, to update the boss's times
    OnUpdateRaidMain,  // Ptr<RaidTopViewModel>
    ClickBattle,       // Ptr<DeckModel>
    UpdatePushConfig,  // RaidPushConfigModel
    OpenItemDetail,    // CommonItemModel

    ClickCPRecoverSingle, // CommonItemModel: what the player pays with
    ClickCPRecoverAll,    // CommonItemModel
    OnRecoverCP,          // int32_t: how many points there were before

    GetRanking,        // RaidBossViewModel: the top of its ranking
    OnGetRanking,      // Ptr<RaidRankingModel>
    GetRangeRanking,   // GetRaidRankingRequestModel
    OnGetRangeRanking, // Ptr<RaidRankingModel>
    GetSelfRanking,    // RaidBossViewModel: the player's place in its ranking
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
