#pragma once

#include "engine/data/Field.h"

namespace CoreManager::LoginBonus {

// A sheet of login bonuses.
struct LoginBonusMainMasterModel {
    int32_t LoginBonusId{};
    std::string LoginBonusName;
    int32_t LoginBonusType{}; // a Core::LoginBonusType
    int32_t LoginBonusDays{};
    int32_t OpenConditionId{}; // the shop item that unlocks it; below 1 if none
    int32_t Order{};
    int32_t IsRepeat{};
    int32_t ReasonCd{};
    std::string BgImage;
    std::string CharacterImage;
    std::string TablebgImage;
    std::string TitleImage;
    std::string SpotImage; // the card of the character that can be won
    std::string SpotText;
    std::string CharacterName; // the character who presents it, and their words
    std::string CharacterText;
    std::string FromDate;
    std::string ToDate;

    static const Engine::RecordType Type;
};

// The reward for one day of a sheet.
struct LoginBonusRewardMasterModel {
    int32_t LoginBonusId{};
    int32_t LoginCount{}; // the day, from 1
    int32_t LoginItemId{};
    int32_t LoginItemKind{};
    int32_t LoginItemAmount{};

    static const Engine::RecordType Type;
};

struct LoginBonusMasterModel {
    std::vector<LoginBonusMainMasterModel> LoginBonusMainMasters;
    std::vector<LoginBonusRewardMasterModel> LoginBonusRewardMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::LoginBonus
