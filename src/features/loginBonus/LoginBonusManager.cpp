#include "features/loginBonus/LoginBonusManager.h"

#include "features/present/PresentManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

namespace CoreManager::LoginBonus {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::LoginBonus);

} // namespace

void LoginBonusManager::Initialize() {
    LoadMasterData(Service, LoginBonusMaster);
}

void LoginBonusManager::LoadUserData() {
    // The rewards arrive in the present box, which has to be loaded first.
    const Engine::Ref<Present::PresentManager> presents = Core::Library<Present::PresentManager>();
    if (presents && presents->IsReceivedUserData()) FinishWithoutUserData();
}

void LoginBonusManager::GetLoginBonus(Callback given, Callback refused) {
    Request(
        Service, "getLoginBonus", /*parameters=*/{}, [given](const Engine::Json&) { given(); }, refused);
}

bool LoginBonusManager::IsSingleLoginBonus(const LoginBonusModel& bonus) {
    if (!bonus.MainMaster) return false;
    const Core::LoginBonusType type = bonus.LoginBonusType();
    return type == Core::LoginBonusType::CAMPAIGN ||
           (type == Core::LoginBonusType::COMEBACK && bonus.MainMaster->LoginBonusDays == 1);
}

LoginBonusManager::PlayerModel::List<LoginBonusModel> LoginBonusManager::GetLoginBonusModel() {
    if (IsReceivedLoginBonus) return {};
    IsReceivedLoginBonus = true; // each bonus is only shown once
    auto given = LoginBonus;
    std::erase_if(given, [](const auto& bonus) { return bonus->IsReceived != 1; });
    return given;
}

LoginBonusManager::PlayerModel::List<LoginBonusModel> LoginBonusManager::GetCampaignLoginBonusModel() {
    if (IsReceivedCampaignBonus) return {};
    IsReceivedCampaignBonus = true; // each bonus is only shown once
    auto given = LoginBonus;
    std::erase_if(given,
                  [](const auto& bonus) { return bonus->IsReceived != 1 || !IsSingleLoginBonus(*bonus); });
    return given;
}

LoginBonusManager::PlayerModel::List<LoginBonusModel> LoginBonusManager::GetMonthlyLoginBonusModel() const {
    auto monthly = LoginBonus;
    std::erase_if(monthly, [](const auto& bonus) {
        return !bonus->MainMaster || bonus->LoginBonusType() != Core::LoginBonusType::MONTHLY;
    });
    return monthly;
}

LoginBonusManager::Sheets LoginBonusManager::GetGuideLoginbonuses(bool isGetLimitedData,
                                                                  const IsOnSale& isOnSale) const {
    Sheets sheets = isGetLimitedData ? GetSoldSheets(isOnSale) : GetFreeSheets();
    std::ranges::stable_sort(sheets, {}, [](const auto& sheet) { return sheet->Order; });
    return sheets;
}

LoginBonusManager::Sheets LoginBonusManager::GetFreeSheets() const {
    using Core::LoginBonusType;
    Sheets sheets;
    for (const auto& bonus : LoginBonus) {
        if (!bonus->MainMaster) continue;
        const LoginBonusType type = bonus->LoginBonusType();
        if (type == LoginBonusType::MONTHLY || (type == LoginBonusType::COMEBACK && bonus->RemainCount() > 0))
            sheets.push_back(bonus->MainMaster);
    }
    return sheets;
}

LoginBonusManager::Sheets LoginBonusManager::GetSoldSheets(const IsOnSale& isOnSale) const {
    const auto isShown = [&](const LoginBonusMainMasterModel& sheet) {
        if (sheet.LoginBonusType != static_cast<int32_t>(Core::LoginBonusType::SPECIAL)) return false;
        const auto bought = GetGuideUserLoginbonus(sheet.LoginBonusId);
        const bool hasDaysLeft = bought && bought->RemainCount() > 0;
        return hasDaysLeft || isOnSale(sheet.LoginBonusId);
    };
    return Core::AllRows(LoginBonusMaster, &LoginBonusMasterModel::LoginBonusMainMasters, isShown);
}

Engine::Ptr<LoginBonusModel> LoginBonusManager::GetGuideUserLoginbonus(int32_t loginBonusId) const {
    const auto found =
        std::ranges::find(LoginBonus, loginBonusId, [](const auto& bonus) { return bonus->LoginBonusId; });
    return found == LoginBonus.end() ? nullptr : *found;
}

LoginBonusManager::PlayerModel::List<LoginBonusModel>
LoginBonusManager::GetAvailableSpecialLoginBonuses() const {
    auto available = LoginBonus;
    std::erase_if(available, [](const auto& bonus) {
        return !bonus->MainMaster || bonus->LoginBonusType() != Core::LoginBonusType::SPECIAL ||
               bonus->RemainCount() <= 0;
    });
    return available;
}

Engine::Ptr<LoginBonusModel> LoginBonusManager::GetAvailableSpecialLoginBonusBy(int32_t conditionId) const {
    for (const auto& bonus : GetAvailableSpecialLoginBonuses())
        if (bonus->MainMaster->OpenConditionId == conditionId) return bonus;
    return nullptr;
}

Engine::Ptr<const LoginBonusMainMasterModel>
LoginBonusManager::GetSpecialLoginBonusMainMasterBy(int32_t conditionId) const {
    return Core::FirstRow(LoginBonusMaster, &LoginBonusMasterModel::LoginBonusMainMasters,
                          [&](const auto& sheet) {
                              return sheet.OpenConditionId >= 1 && sheet.OpenConditionId == conditionId;
                          });
}

void LoginBonusManager::SetLoginBonusData(const Engine::Json& loginBonuses) {
    m_isListReceived = true;
    LoginBonus = Core::JsonUtils::ParseJsonObjectToList<LoginBonusModel>(loginBonuses);
    for (const auto& bonus : LoginBonus) {
        const auto isOfSheet = [&](const auto& row) { return row.LoginBonusId == bonus->LoginBonusId; };
        bonus->MainMaster =
            Core::FirstRow(LoginBonusMaster, &LoginBonusMasterModel::LoginBonusMainMasters, isOfSheet);
        bonus->RewardMasters = Core::AllRows(
            LoginBonusMaster, &LoginBonusMasterModel::LoginBonusRewardMasters,
            [&](const auto& row) { return isOfSheet(row) && row.LoginCount == bonus->LoginCount; });
    }

    // If a screen has nothing to show, it counts as seen.
    const auto isNothingGiven = [this](bool isSingle) {
        return std::ranges::none_of(LoginBonus, [isSingle](const auto& bonus) {
            return bonus->IsReceived == 1 && IsSingleLoginBonus(*bonus) == isSingle;
        });
    };
    IsReceivedLoginBonus = isNothingGiven(/*isSingle=*/false);
    IsReceivedCampaignBonus = isNothingGiven(/*isSingle=*/true);
}

} // namespace CoreManager::LoginBonus
