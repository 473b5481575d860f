#pragma once

#include "server/http/HttpServer.h"

#include <condition_variable>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Server {

// One thing that goes wrong on purpose. Those below can be combined by setting the members.
struct Fault {
    double Delay = 0;                     // seconds before the answer
    bool IsSilent = false;                // no answer at all, and the connection stays open
    std::optional<HttpReply> Answer;      // in place of the true one
    std::optional<size_t> BreaksOffAfter; // the connection closes after so many bytes of the answer

    static Fault Late(double seconds) { return {.Delay = seconds}; }
    static Fault Silence() { return {.IsSilent = true}; }

    // The call is done, but its answer gets lost.
    static Fault Drop() { return {.BreaksOffAfter = 0}; }
    static Fault BreakOff(size_t after) { return {.BreaksOffAfter = after}; }

    static Fault HttpStatus(int status);

    // A bare word for a body: "maintenance", "forceupdate", "intentionInvalidCredentials".
    static Fault Word(std::string word);

    // A reply of this status; for maintenance (3000) with the texts "arg1" to "arg4".
    static Fault Status(int status, const std::map<std::string, std::string>& texts = {});
};

// What is to go wrong next, and where.
class FaultPlan {
public:
    static constexpr int Always = -1;

    // A route is what follows the base of an address: "user/login", "Android/item", "Maintenance.json".
    // A * in it stands for anything.
    void Next(std::string route, Fault fault, int times = 1);

    // Everything goes well again; calls that were left without an answer are dropped.
    void Clear();

    // For the server: what this call is to meet, if anything, counted down. Waits as long as that wants.
    std::optional<Fault> Meet(std::string_view route);

    // How many calls have waited for a late answer side by side.
    int MostAtOnce();

private:
    struct Entry {
        std::string Route;
        Fault What;
        int Times;
    };

    std::optional<Fault> Take(std::string_view route);

    std::mutex m_mutex;
    std::condition_variable m_cleared;
    int m_clearings = 0, m_waiting = 0, m_mostWaiting = 0;
    std::vector<Entry> m_entries;
};

} // namespace Server
