#pragma once

#include "player/GameBaseManager.h"
#include "player/UserInfoModel.h"

#include <map>

namespace CoreManager::User {

enum class UserType : int32_t { UNKNOWN = -1, UNREGISTER = 0, IN_TUTORIAL = 1, PLAYER = 2 };

// Manages the signed-in player and the settings shared by all accounts.
class UserManager : public Application::GameBaseManager {
public:
    using Callback = std::function<void(int32_t status)>;

    Engine::Ptr<const UserMasterModel> UserMaster;

    // Always returns the same object, so references to it stay valid and see every update.
    PlayerModel& GetPlayer() { return m_player; }

    void Initialize() override;
    void LoadUserData() override;              // signs in
    void GetUserMasterData(Callback callback); // loads it again

    // What the title needs to know before the game begins.
    UserType GetUserType() const;
    int64_t LastLogin() const { return m_lastLogin; } // by the device's clock, in milliseconds
    bool IsRequireAgreement() const;                  // the terms have changed since the player agreed
    Engine::Ptr<const UserTutorialMasterModel> GetTutorialMaster() const; // of the current step

    bool IsOverLimitCharacter() const;
    bool IsOverLimitEquipment() const;
    bool IsUserExpBoost() const;

    // If the request fails, the old text is restored and then `refused` is called.
    using Refused = std::function<void()>;
    void UpdateUserName(const std::string& userName, Refused refused = {});
    void UpdateMessage(const std::string& message, Refused refused = {});

    void RecoveryStamina(Callback callback);
    void AgreementTermsOfService(Callback callback);
    void RequestAccountDeletion(const std::string& inputKeyWord, Callback callback);
    void RemoveAccountCache();

private:
    void Login();
    void SendSettings(std::string UserInfoModel::*changed, const std::string& text, Refused refused);
    void ApplyUnansweredSettings();
    void RevertUnansweredSettings();
    Core::Network::RequestModel::ObjectCallback ApplyThenReportSuccess(Callback callback);

    PlayerModel m_player;
    int64_t m_lastLogin = 0;
    // A change that the server hasn't confirmed yet. Until then, other replies may still have the old text.
    struct Setting {
        std::string UserInfoModel::*Changed;
        std::string Text, Before;
        Refused WhenRefused;
    };
    std::map<int, Setting> m_unansweredSettings;
    int m_lastSetting = 0;
};

PlayerModel& Player(); // the signed-in one

} // namespace CoreManager::User
