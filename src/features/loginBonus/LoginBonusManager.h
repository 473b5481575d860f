#pragma once

#include "features/loginBonus/records/LoginBonusModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::LoginBonus {

// What the player gets for coming back.
class LoginBonusManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const LoginBonusMasterModel> LoginBonusMaster;
    PlayerModel::List<LoginBonusModel> LoginBonus; // the player's

    void Initialize() override;
    void LoadUserData() override;

    // Fetches what today's login gives. Calls one of the two, unless the game goes back to its title.
    void GetLoginBonus(Callback given, Callback refused);
    // The list under a reply's "loginBonus" takes the place of the old one.
    void SetLoginBonusData(const Engine::Json& loginBonuses);

    // Whether a login has given something that the player hasn't been shown yet. What lasts a single day has
    // a screen of its own.
    bool IsExistLoginBonus() const { return !IsReceivedLoginBonus && !LoginBonus.empty(); }
    bool IsExistCampaignLoginBonus() const { return !IsReceivedCampaignBonus && !LoginBonus.empty(); }
    static bool IsSingleLoginBonus(const LoginBonusModel& bonus);

    // Hand it out to its screen, once.
    PlayerModel::List<LoginBonusModel> GetLoginBonusModel();
    PlayerModel::List<LoginBonusModel> GetCampaignLoginBonusModel();

    PlayerModel::List<LoginBonusModel> GetMonthlyLoginBonusModel() const; // for the board

    // What the guide at home shows, by the sheets' order: those that run for everybody, or those that are on
    // sale or bought and have days to come. The player's own record of a sheet may be missing.
    using Sheets = std::vector<Engine::Ptr<const LoginBonusMainMasterModel>>;
    Sheets GetGuideLoginbonuses(bool isGetLimitedData) const;
    Engine::Ptr<LoginBonusModel> GetGuideUserLoginbonus(int32_t loginBonusId) const;

    // The shop sells sheets as well, by the condition that opens them: the player's while it has days to
    // come, and the sheet itself.
    bool IsInitializedUserLoginBonus() const { return m_isListReceived; }
    Engine::Ptr<LoginBonusModel> GetAvailableSpecialLoginBonusBy(int32_t conditionId) const;
    Engine::Ptr<const LoginBonusMainMasterModel> GetSpecialLoginBonusMainMasterBy(int32_t conditionId) const;

private:
    Sheets GetSoldSheets() const;

    bool m_isListReceived = false;
    bool IsReceivedLoginBonus = false;
    bool IsReceivedCampaignBonus = false;
};

} // namespace CoreManager::LoginBonus
