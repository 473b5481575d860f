#include "startup/StartupRequests.h"

#include "network/requests/ConnectRoutine.h"
#include "network/services/ApiCategory.h"

namespace Gui {

using Core::Network::ApiCategory;
using Core::Network::ApiFunction;
using Core::Network::ConnectRoutine;

namespace {

constexpr const char* MasterData[] = {
    ApiCategory::User,       ApiCategory::Skill,  ApiCategory::Character, ApiCategory::Equipment,
    ApiCategory::Expedition, ApiCategory::Enemy,  ApiCategory::Item,      ApiCategory::Shop,
    ApiCategory::Town,       ApiCategory::Quest,  ApiCategory::Present,   ApiCategory::LoginBonus,
    ApiCategory::Mission,    ApiCategory::Friend, ApiCategory::Campaign,  ApiCategory::Battle,
    ApiCategory::BattlePass, ApiCategory::Banner, ApiCategory::NgWord,    ApiCategory::Tips,
    ApiCategory::Vote};

constexpr const char* UserData[] = {ApiCategory::Character, ApiCategory::Equipment, ApiCategory::Expedition,
                                    ApiCategory::Deck,      ApiCategory::Item,      ApiCategory::Shop,
                                    ApiCategory::Town,      ApiCategory::Adventure, ApiCategory::Quest,
                                    ApiCategory::Present,   ApiCategory::Mission};

// Returns the same parameters that the managers send.
Core::Network::RequestParameters ParametersFor(std::string_view category) {
    if (category == ApiCategory::Friend || category == ApiCategory::NgWord) return {};
    if (category == ApiCategory::Quest) return {{"version", ""}, {"hash", ""}};
    return {{"version", "1.0.0"}, {"hash", "0"}};
}

} // namespace

void StartupRequests::PrefetchMasterData() {
    if (const auto connection = ConnectRoutine::Instance())
        for (const char* category : MasterData)
            connection->Prefetch({.ApiCategory = category,
                                  .ApiFunction = ApiFunction::GetMasterData,
                                  .IsAuth = false,
                                  .Param = ParametersFor(category)});
}

void StartupRequests::PrefetchUserData() {
    const auto connection = ConnectRoutine::Instance();
    if (!connection) return;
    for (const char* category : UserData)
        connection->Prefetch({.ApiCategory = category, .ApiFunction = ApiFunction::GetUserData});
    connection->Prefetch({.ApiCategory = ApiCategory::Friend, .ApiFunction = "getFriendData"});
}

void StartupRequests::DropPrefetched() {
    if (const auto connection = ConnectRoutine::Instance()) connection->DropPrefetched();
}

} // namespace Gui
