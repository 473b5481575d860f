#include "server/FaultPlan.h"

#include <json/json.h>

#include <algorithm>
#include <chrono>
#include <fnmatch.h>

namespace Server {

Fault Fault::HttpStatus(int status) {
    return {.Answer = HttpReply{.Status = status, .ContentType = "text/plain", .Body = "refused"}};
}

Fault Fault::Word(std::string word) {
    return {.Answer = HttpReply{.ContentType = "text/plain", .Body = std::move(word)}};
}

Fault Fault::Status(int status, const std::map<std::string, std::string>& texts) {
    Json::Value reply;
    reply["status"] = status;
    for (const auto& [key, text] : texts) reply[key] = text;
    return {.Answer = HttpReply{.Body = reply.toStyledString()}};
}

void FaultPlan::Next(std::string route, Fault fault, int times) {
    const std::lock_guard lock(m_mutex);
    m_entries.push_back({std::move(route), std::move(fault), times});
}

void FaultPlan::Clear() {
    const std::lock_guard lock(m_mutex);
    m_entries.clear();
    ++m_clearings;
    m_cleared.notify_all();
}

std::optional<Fault> FaultPlan::Take(std::string_view route) {
    const auto matches = [text = std::string(route)](const Entry& entry) {
        return fnmatch(entry.Route.c_str(), text.c_str(), /*flags=*/0) == 0;
    };
    const auto entry = std::ranges::find_if(m_entries, matches);
    if (entry == m_entries.end()) return std::nullopt;
    Fault fault = entry->What;
    if (entry->Times != Always) {
        --entry->Times;
        if (entry->Times <= 0) m_entries.erase(entry);
    }
    return fault;
}

std::optional<Fault> FaultPlan::TakeAfterDelay(std::string_view route) {
    std::unique_lock lock(m_mutex);
    const std::optional<Fault> fault = Take(route);
    if (!fault) return std::nullopt;

    const auto isCleared = [this, before = m_clearings] { return m_clearings != before; };
    m_maxWaiting = std::max(m_maxWaiting, ++m_waiting);
    if (fault->IsSilent) // the connection stays open until the faults are cleared
        m_cleared.wait(lock, isCleared);
    else
        m_cleared.wait_for(lock, std::chrono::duration<double>(fault->Delay), isCleared);
    --m_waiting;
    return fault->IsSilent ? Fault::Drop() : fault;
}

bool FaultPlan::IsDelaying() {
    const std::lock_guard lock(m_mutex);
    return m_waiting > 0;
}

int FaultPlan::MaxDelayedAtOnce() {
    const std::lock_guard lock(m_mutex);
    return m_maxWaiting;
}

} // namespace Server
