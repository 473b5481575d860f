#pragma once

#include "features/playerBattle/PlayerBattleManager.h"

namespace Gui::Pvp {

// Sends the arena's requests. A loading window is shown until the reply arrives. Failures are shown to the
// player, and the callback isn't called.
struct PvpService {
    using PlayerBattleManager = CoreManager::PlayerBattle::PlayerBattleManager;
    using PlayerBattleDataModel = CoreManager::PlayerBattle::PlayerBattleDataModel;
    using User = PlayerBattleManager::User;
    using Callback = std::function<void()>;
    template <class Result> using ResultCallback = std::function<void(const Result& result)>;

    // Updates the point limits, then the contests, without a loading window of its own. Calls errorCallback
    // if the first of these requests fails.
    static void GetOpenList(Callback callback, Callback errorCallback);
    static void GetRanking(int32_t areaId, CoreManager::PlayerBattle::PlayerBattleRankingType type,
                           ResultCallback<PlayerBattleManager::Users> callback);
    static void GetUserProfile(int32_t areaId, const std::string& userCd, bool isDetailProfile,
                               ResultCallback<User> callback); // null if the player hasn't taken part
    static void GetLastRanking(int32_t areaId,
                               ResultCallback<CoreManager::PlayerBattle::PlayerBattleLastRanking> callback);
    static void GetDeckSummary(int32_t areaId, Callback callback);
    static void GetUserDeck(int32_t areaId, ResultCallback<User> callback);
    static void UpdateDeck(int32_t areaId, const PlayerBattleManager::Codes& characterCds,
                           ResultCallback<User> callback);
    static void PlayerBattleStart(int32_t areaId, Callback callback); // keeps the loading window open

    // Saved on this device: the last contest whose hints or rank change were shown, and the last deck used.
    static bool CheckLandingPlayedFlag(const PlayerBattleDataModel& data); // true: still to be shown
    static void SavePvpTipsPlayedFlag(const PlayerBattleDataModel& data);
    static bool CheckEntryRankConfirmFlag(const PlayerBattleDataModel& data, int32_t beforeRankType,
                                          int32_t afterRankType); // true: still to be shown
    static void SaveEntryRankConfirmFlag(const PlayerBattleDataModel& data);
    static PlayerBattleManager::Codes GetLastUseDeckMember();
    static void SaveLastUseDeckMember(const CoreManager::PlayerBattle::PlayerBattleUserModel& user);
};

} // namespace Gui::Pvp
