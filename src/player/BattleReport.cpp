#include "player/BattleReport.h"

#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "network/errors/ServiceResultStatus.h"
#include "network/requests/ApiClient.h"
#include "network/requests/ConnectRoutine.h"
#include "network/services/ApiCategory.h"

namespace CoreManager::Battle {

using Core::EasySaveUtils;
using Core::Network::ApiCategory;
using Core::Network::ApiClient;
using Core::Network::RequestModel;
using Engine::Json;
using Status = Core::Network::UserActionResultStatus;

namespace {

constexpr auto Key = Core::EasySaveKeyConst::ES_BattleReport;

// The places of the texts in the saved report. After these, it has the name and value of each parameter.
enum ReportText : size_t { AccountText, IdText, CategoryText, FunctionText, FirstParameterText };

// For each API category, a key that every successful reply has, whoever won.
constexpr std::pair<std::string_view, const char*> RequiredReplyKeys[] = {
    {ApiCategory::Battle, "updateQuests"},
    {ApiCategory::BossBattle, "updateQuests"},
    {ApiCategory::PlayerBattle, "totalPoint"},
    {ApiCategory::Raid, "raidDamagePoint"},
    {ApiCategory::Dungeon, "dungeonUser"}};

bool IsBroken(const std::string& apiCategory, int32_t status, const Json& reply) {
    for (const auto& [category, key] : RequiredReplyKeys)
        if (category == apiCategory) return status == Status::Success && !reply[key];
    return false;
}

// Deletes the saved report once the server itself has replied, even if it refused the report.
void DeleteIfAnswered(int32_t status) {
    const bool isRefused = status >= Status::InvalidParameter; // lower ones: the server hasn't handled it
    if (status == Status::Success || isRefused) EasySaveUtils::DeleteData(Key);
}

std::string Account() {
    return Core::Network::ConnectRoutine::Instance()->Auth()->Store().UserId();
}

} // namespace

void BattleReport::Send(const Core::Network::BaseDataService& service, const char* apiFunction,
                        Core::Network::RequestParameters parameters, Answer answer) {
    RequestModel report{.ApiCategory = service.GetApiCategory(),
                        .ApiFunction = apiFunction,
                        .Param = std::move(parameters),
                        .Id = Core::Network::AuthManager::GetNonce()};
    // In the order of ReportText.
    std::vector<std::string> texts{Account(), report.Id, report.ApiCategory, report.ApiFunction};
    for (const Core::Network::RequestParameter& parameter : report.Param) {
        texts.push_back(parameter.Name);
        texts.push_back(parameter.Value);
    }
    EasySaveUtils::SaveData(texts, Key);

    report.CbForObject = [answer = std::move(answer), category = report.ApiCategory](int32_t status,
                                                                                     const Json& reply) {
        if (IsBroken(category, status, reply)) return ApiClient::Instance().RetryCurrentRequest();
        DeleteIfAnswered(status);
        answer(status, reply);
    };
    ApiClient::Instance().AddNonPaymentRequest(std::move(report));
}

void BattleReport::ResendUnanswered() {
    const auto texts = EasySaveUtils::LoadList<std::string>(Key);
    if (!texts || texts->size() < FirstParameterText || texts->at(AccountText) != Account()) return;
    RequestModel report{.ApiCategory = texts->at(CategoryText),
                        .ApiFunction = texts->at(FunctionText),
                        .Id = texts->at(IdText)};
    for (size_t name = FirstParameterText; name + 1 < texts->size(); name += 2)
        report.Param.emplace_back(texts->at(name), texts->at(name + 1));

    // Errors are ignored here so that the player can go on. After a broken reply, the next login tries again.
    report.CbForObject = [category = report.ApiCategory](int32_t status, const Json& reply) {
        if (IsBroken(category, status, reply)) return;
        DeleteIfAnswered(status);
        if (status == Status::Success)
            Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForLateBattle, true);
    };
    ApiClient::Instance().AddNonPaymentRequest(std::move(report));
}

} // namespace CoreManager::Battle
