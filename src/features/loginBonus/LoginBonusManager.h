#pragma once

#include "features/loginBonus/records/LoginBonusModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::LoginBonus {

// The rewards for logging in.
class LoginBonusManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const LoginBonusMasterModel> LoginBonusMaster;
    PlayerModel::List<LoginBonusModel> LoginBonus; // the player's

    void Initialize() override;
    void LoadUserData() override;

    // Requests today's login bonus. Calls one of the two, unless the game returns to the title.
    void GetLoginBonus(Callback given, Callback refused);
    // Replaces the list with the one under "loginBonus" in a reply.
    void SetLoginBonusData(const Engine::Json& loginBonuses);

    // Whether there are bonuses that the player hasn't seen yet. Single-day bonuses have their own screen.
    bool IsExistLoginBonus() const { return !IsReceivedLoginBonus && !LoginBonus.empty(); }
    bool IsExistCampaignLoginBonus() const { return !IsReceivedCampaignBonus && !LoginBonus.empty(); }
    static bool IsSingleLoginBonus(const LoginBonusModel& bonus);

    // Return the bonuses for these screens once. Later calls return an empty list.
    PlayerModel::List<LoginBonusModel> GetLoginBonusModel();
    PlayerModel::List<LoginBonusModel> GetCampaignLoginBonusModel();

    PlayerModel::List<LoginBonusModel> GetMonthlyLoginBonusModel() const; // for the board screen

    // The sheets for the guide at home, in display order: either the free ones, or those that are on sale or
    // were bought and still have days left. The player's own record is null for a sheet not started yet.
    using Sheets = std::vector<Engine::Ptr<const LoginBonusMainMasterModel>>;
    using IsOnSale = std::function<bool(int32_t loginBonusId)>;
    Sheets GetGuideLoginbonuses(bool isGetLimitedData, const IsOnSale& isOnSale) const;
    Engine::Ptr<LoginBonusModel> GetGuideUserLoginbonus(int32_t loginBonusId) const;

    // The bought sheets that have days left.
    PlayerModel::List<LoginBonusModel> GetAvailableSpecialLoginBonuses() const;

    // Sheets sold in the shop, found by their OpenConditionId: the player's own record if it has days left,
    // and the sheet itself. Null if there is none.
    bool IsInitializedUserLoginBonus() const { return m_isListReceived; }
    Engine::Ptr<LoginBonusModel> GetAvailableSpecialLoginBonusBy(int32_t conditionId) const;
    Engine::Ptr<const LoginBonusMainMasterModel> GetSpecialLoginBonusMainMasterBy(int32_t conditionId) const;

private:
    Sheets GetFreeSheets() const;
    Sheets GetSoldSheets(const IsOnSale& isOnSale) const;

    bool m_isListReceived = false;
    bool IsReceivedLoginBonus = false;
    bool IsReceivedCampaignBonus = false;
};

} // namespace CoreManager::LoginBonus
