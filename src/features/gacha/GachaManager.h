#pragma once

#include "player/GameBaseManager.h"

namespace CoreManager::Gacha {

struct GachaButtonModel;
struct GachaDataModel;
struct GachaLineupModel;
struct GachaResultModel;
struct GachaRewardModel;
struct UserGachaLimitModel;

// Draws of new characters. What is open, and what it offers to this player, is asked for anew each time.
class GachaManager : public Application::GameBaseManager {
public:
    using Gachas = std::vector<Engine::Ptr<GachaDataModel>>;
    using Cards = std::vector<Engine::Ptr<GachaResultModel>>;
    using ListCallback = std::function<void(const Gachas& gachas)>;
    using LineupCallback = std::function<void(int32_t status, const Engine::Ptr<GachaLineupModel>& lineup)>;
    using PlayCallback = std::function<void(int32_t status, const Cards& results,
                                            const Engine::Ptr<GachaRewardModel>& reward)>;

    // What this player can draw from, the highest order first. A failure is shown, and nobody is called.
    void GetGachaList(ListCallback callback);

    // A refusal of these is up to the caller, who gets nothing but its status.
    void GetLineup(int32_t gachaId, LineupCallback callback) { GetTicketLineup(gachaId, 0, callback); }
    void GetTicketLineup(int32_t gachaId, int32_t buttonId, LineupCallback callback);
    void Play(int32_t gachaId, int32_t buttonId, int32_t count, PlayCallback callback);

    // Whether the player has a gacha that is open for a time of their own; 0 stands for any that is open now.
    bool IsOpenLimitedGacha(int32_t gachaId) const;
    Engine::Ptr<UserGachaLimitModel> GetUserGachaLimitModel(int32_t gachaId) const; // missing for most

private:
    static Gachas ReadList(const Engine::Json& reply);
    static bool IsOffered(const GachaButtonModel& button);
    static bool FilterEnableGacha(const GachaDataModel& model);
    static Engine::Ptr<GachaLineupModel> ReadLineup(const Engine::Json& reply);
    static Cards ReadCards(const Engine::Json& reply);
};

} // namespace CoreManager::Gacha
