#pragma once

#include "features/loginBonus/records/LoginBonusMasterModel.h"
#include "records/LoginBonusType.h"

namespace CoreManager::LoginBonus {

// A sheet of login bonuses that the player has begun.
struct LoginBonusModel {
    int32_t LoginBonusId{};
    int32_t LoginCount{}; // the days that he has come, today included
    int32_t IsReceived{}; // 1: today's reward was given with this very login

    Engine::Ptr<const LoginBonusMainMasterModel> MainMaster;
    std::vector<Engine::Ptr<const LoginBonusRewardMasterModel>> RewardMasters; // today's

    int32_t RemainCount() const { return MainMaster->LoginBonusDays - LoginCount; } // days to come
    ::Core::LoginBonusType LoginBonusType() const {
        return static_cast<Core::LoginBonusType>(MainMaster->LoginBonusType);
    }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::LoginBonus
