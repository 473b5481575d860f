#include "features/present/PresentManager.h"

#include "features/present/PresentItemTypeExtension.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/ArrayExtensions.h"
#include "framework/JsonUtils.h"
#include "framework/ServerTimer.h"
#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

namespace CoreManager::Present {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Present);

// Sorted by date. Presents of the same moment are in the order of their ids, whatever the direction.
PresentManager::Presents Sorted(PresentManager::Presents presents, bool descending) {
    std::ranges::stable_sort(presents, {}, [](const auto& present) { return present->MasterId; });
    std::ranges::stable_sort(presents, [descending](const auto& a, const auto& b) {
        return descending ? b->PresentDate < a->PresentDate : a->PresentDate < b->PresentDate;
    });
    return presents;
}

bool IsWaiting(const UserPresentModel& present) {
    if (present.IsReceived != 0) return false;
    const std::string& deadline = present.ReceivableDate; // the deadline itself still counts
    return deadline.empty() || deadline >= Core::ServerTimer::Instance()->ToString();
}

struct Placeholder {
    size_t Index = 0;
    size_t Length = 0; // 0: there is none
};

// Reads a placeholder such as "{0}" at the start of the text.
Placeholder ReadPlaceholder(std::string_view text) {
    constexpr size_t MaxDigits = 3;
    if (!text.starts_with('{')) return {};
    const size_t end = std::min(text.find_first_not_of("0123456789", 1), text.size());
    const size_t digits = end - 1;
    const bool isComplete = digits > 0 && digits <= MaxDigits && text.substr(end).starts_with('}');
    if (!isComplete) return {};
    size_t index = 0;
    for (const char digit : text.substr(1, digits)) index = index * 10 + static_cast<size_t>(digit - '0');
    return {.Index = index, .Length = end + 1};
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
    const std::vector<std::string> parameters = Core::ArrayExtensions::Split(present.ReasonParams, ",");
    std::string filled;
    std::string_view rest = present.ReasonMaster->Reason;
    while (!rest.empty()) {
        const Placeholder placeholder = ReadPlaceholder(rest);
        if (placeholder.Length == 0) {
            filled += rest.front();
            rest.remove_prefix(1);
        } else {
            if (placeholder.Index < parameters.size()) filled += parameters[placeholder.Index];
            rest.remove_prefix(placeholder.Length);
        }
    }
    return filled;
}

} // namespace CoreManager::Present
