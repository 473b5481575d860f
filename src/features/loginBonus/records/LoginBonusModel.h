#pragma once

#include "features/loginBonus/records/LoginBonusMasterModel.h"
#include "records/LoginBonusType.h"

namespace CoreManager::LoginBonus {

// A sheet of login bonuses that the player has started.
struct LoginBonusModel {
    int32_t LoginBonusId{};
    int32_t LoginCount{}; // the days with a login, including today
    int32_t IsReceived{}; // 1: today's reward was given at this login

    Engine::Ptr<const LoginBonusMainMasterModel> MainMaster;
    std::vector<Engine::Ptr<const LoginBonusRewardMasterModel>> RewardMasters; // today's

    int32_t RemainCount() const { return MainMaster->LoginBonusDays - LoginCount; } // days left
    ::Core::LoginBonusType LoginBonusType() const {
        return static_cast<Core::LoginBonusType>(MainMaster->LoginBonusType);
    }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::LoginBonus
