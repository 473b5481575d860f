#pragma once

#include "features/playerBattle/PlayerBattleManager.h"

namespace Gui::Pvp {

// What the arena's windows ask the server, each behind a loading window that the answer closes. A failure is
// told, and then nobody is called.
struct PvpService {
    using PlayerBattleManager = CoreManager::PlayerBattle::PlayerBattleManager;
    using PlayerBattleDataModel = CoreManager::PlayerBattle::PlayerBattleDataModel;
    using User = PlayerBattleManager::User;
    using Callback = std::function<void()>;
    template <class Result> using Answer = std::function<void(const Result& result)>;

    // The contests, with today's limits of points. What fails here leads home.
    static void GetOpenList(Callback callback, Callback errorCallback);
    static void GetRanking(int32_t areaId, CoreManager::PlayerBattle::PlayerBattleRankingType type,
                           Answer<PlayerBattleManager::Users> callback);
    static void GetUserProfile(int32_t areaId, const std::string& userCd, bool isDetailProfile,
                               Answer<User> callback); // missing for who hasn't taken part
    static void GetLastRanking(int32_t areaId,
                               Answer<CoreManager::PlayerBattle::PlayerBattleLastRanking> callback);
    static void GetDeckSummary(int32_t areaId, Callback callback);
    static void GetUserDeck(int32_t areaId, Answer<User> callback);
    static void UpdateDeck(int32_t areaId, const PlayerBattleManager::Codes& characterCds,
                           Answer<User> callback);
    static void PlayerBattleStart(int32_t areaId, Callback callback); // the window stays until the battle

    // What this device remembers: for which contest the hints have been shown, and the change of ranks; whom
    // the player last took along.
    static bool CheckLandingPlayedFlag(const PlayerBattleDataModel& data); // still to be shown
    static void SavePvpTipsPlayedFlag(const PlayerBattleDataModel& data);
    static bool CheckEntryRankConfirmFlag(const PlayerBattleDataModel& data, int32_t beforeRankType,
                                          int32_t afterRankType); // still to be shown
    static void SaveEntryRankConfirmFlag(const PlayerBattleDataModel& data);
    static PlayerBattleManager::Codes GetLastUseDeckMember();
    static void SaveLastUseDeckMember(const CoreManager::PlayerBattle::PlayerBattleUserModel& user);
};

} // namespace Gui::Pvp
