#pragma once

#include "player/GameBaseManager.h"

namespace CoreManager::Gacha {

struct GachaButtonModel;
struct GachaDataModel;
struct GachaLineupModel;
struct GachaResultModel;
struct GachaRewardModel;
struct UserGachaLimitModel;

// Scouting for new characters. What is open to this player is requested from the server each time.
class GachaManager : public Application::GameBaseManager {
public:
    using Gachas = std::vector<Engine::Ptr<GachaDataModel>>;
    using Cards = std::vector<Engine::Ptr<GachaResultModel>>;
    using ListCallback = std::function<void(const Gachas& gachas)>;
    using LineupCallback = std::function<void(int32_t status, const Engine::Ptr<GachaLineupModel>& lineup)>;
    using PlayCallback = std::function<void(int32_t status, const Cards& results,
                                            const Engine::Ptr<GachaRewardModel>& reward)>;

    // Gets what this player can draw from, highest Order first. On failure only shows the error.
    void GetGachaList(ListCallback callback);

    // If one of these fails but can be tried again, the callback gets only the status and must tell the
    // player. Any other failure is shown here.
    void GetLineup(int32_t gachaId, LineupCallback callback) { GetTicketLineup(gachaId, 0, callback); }
    void GetTicketLineup(int32_t gachaId, int32_t buttonId, LineupCallback callback);
    void Play(int32_t gachaId, int32_t buttonId, int32_t count, PlayCallback callback);

    // Whether the player has a personal period for this gacha; with 0, whether any such period is running.
    bool IsOpenLimitedGacha(int32_t gachaId) const;
    Engine::Ptr<UserGachaLimitModel> GetUserGachaLimitModel(int32_t gachaId) const; // null for most

private:
    static Gachas ReadList(const Engine::Json& reply);
    static bool IsOffered(const GachaButtonModel& button);
    static bool FilterEnableGacha(const GachaDataModel& model);
    static Engine::Ptr<GachaLineupModel> ReadLineup(const Engine::Json& reply);
    static Cards ReadCards(const Engine::Json& reply);
};

} // namespace CoreManager::Gacha
