#include "features/present/PresentManager.h"

#include "features/present/PresentItemTypeExtension.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/JsonUtils.h"
#include "framework/ServerTimer.h"
#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

namespace CoreManager::Present {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Present);

PresentManager::Presents Sorted(PresentManager::Presents presents, bool descending) {
    std::ranges::stable_sort(presents, {}, [](const auto& present) { return present->MasterId; });
    std::ranges::stable_sort(presents, [descending](const auto& a, const auto& b) {
        return descending ? b->PresentDate < a->PresentDate : a->PresentDate < b->PresentDate;
    });
    return presents;
}

// The deadline itself still counts.
bool IsWaiting(const UserPresentModel& present) {
    return present.IsReceived == 0 && (present.ReceivableDate.empty() ||
                                       present.ReceivableDate >= Core::ServerTimer::Instance()->ToString());
}

} // namespace

void PresentManager::Initialize() {
    LoadMasterData(Service, PresentMaster);
}
void PresentManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void PresentManager::Receive(const std::vector<std::string>& presentCds,
                             std::function<void(bool isSuccess)> callback) {
    ClaimRewards(Service, "receive", {{"presentCds", presentCds}}, std::move(callback));
}

void PresentManager::AddUserPresents(const Engine::Json& reply) {
    for (const auto& present :
         Core::JsonUtils::ParseJsonObjectToList<UserPresentModel>(reply["addPresents"])) {
        const auto isSame = [&](const auto& known) { return known->ObjectCd == present->ObjectCd; };
        if (std::ranges::any_of(GetUserPresents(), isSame)) continue; // a repeated request
        Link(*present);
        Player().UserPresents.push_back(present);
    }
}

void PresentManager::Link(UserPresentModel& present) const {
    present.ReasonMaster = Core::FirstRow(PresentMaster, &PresentMasterModel::ReasonMasters,
                                          [&](const auto& row) { return row.ReasonCd == present.ReasonCd; });
}

const PresentManager::Presents& PresentManager::GetUserPresents() const {
    return Player().UserPresents;
}

PresentManager::Presents PresentManager::GetReceiveableUserPresents(bool descending) const {
    Presents waiting;
    std::ranges::copy_if(GetUserPresents(), std::back_inserter(waiting), [](const auto& present) {
        return IsWaiting(*present) && PresentItemTypeExtension::IsPresentReceivableType(present->ItemKind);
    });
    return Sorted(std::move(waiting), descending);
}

PresentManager::Presents PresentManager::GetReceivedPresents(bool descending) const {
    Presents received;
    std::ranges::copy_if(GetUserPresents(), std::back_inserter(received),
                         [](const auto& present) { return present->IsReceived != 0; });
    return Sorted(std::move(received), descending);
}

bool PresentManager::IsMaxReceivablePresents() const {
    constexpr auto MaxPresents = 500;
    return std::ranges::count_if(GetUserPresents(), [](const auto& present) { return IsWaiting(*present); }) >
           MaxPresents;
}

// Fills in the parameters by hand, because a text from the server isn't a safe format string.
std::string PresentManager::ReasonOf(const UserPresentModel& present) {
    if (!present.ReasonMaster) return "";
    std::vector<std::string> values{""};
    for (const char letter : present.ReasonParams) {
        if (letter == ',')
            values.emplace_back();
        else
            values.back() += letter;
    }
    const std::string& reason = present.ReasonMaster->Reason;
    std::string text;
    for (size_t at = 0; at < reason.size();) {
        size_t end = at + 1, index = 0;
        while (reason[at] == '{' && end < reason.size() && end < at + 4 && reason[end] >= '0' &&
               reason[end] <= '9')
            index = index * 10 + static_cast<size_t>(reason[end++] - '0');
        if (end > at + 1 && end < reason.size() && reason[end] == '}') {
            if (index < values.size()) text += values[index];
            at = end + 1;
        } else {
            text += reason[at++];
        }
    }
    return text;
}

} // namespace CoreManager::Present
