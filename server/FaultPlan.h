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

// A deliberate failure, for tests. Delay can be combined with Answer or BreaksOffAfter.
struct Fault {
    double Delay = 0;                     // seconds before the answer
    bool IsSilent = false;                // no answer at all, and the connection stays open
    std::optional<HttpReply> Answer;      // replaces the real one
    std::optional<size_t> BreaksOffAfter; // closes the connection after this many bytes of the answer

    static Fault Late(double seconds) { return {.Delay = seconds}; }
    static Fault Silence() { return {.IsSilent = true}; }

    // The call is done, but its answer gets lost.
    static Fault Drop() { return {.BreaksOffAfter = 0}; }
    static Fault BreakOff(size_t after) { return {.BreaksOffAfter = after}; }

    static Fault HttpStatus(int status);

    // A bare word as the body: "maintenance", "forceupdate", "intentionInvalidCredentials".
    static Fault Word(std::string word);

    // A reply with this status. For maintenance (3000), set the texts "arg1" to "arg4".
    static Fault Status(int status, const std::map<std::string, std::string>& texts = {});
};

// The failures planned for the next calls.
class FaultPlan {
public:
    static constexpr int Always = -1;

    // Makes the next calls to a route fail. The route is the address without its base: "user/login",
    // "Android/item", "Maintenance.json". A * matches anything.
    void Next(std::string route, Fault fault, int times = 1);

    // Removes all faults, ends their delays, and disconnects calls that were left without an answer.
    void Clear();

    // Called by the server for each call: waits out the fault's delay and returns the fault, if there is one
    // for this route. Each fault counts down as it is used.
    std::optional<Fault> TakeAfterDelay(std::string_view route);

    bool IsDelaying(); // whether a call is waiting now
    // The largest number of delayed calls that were waiting at the same time.
    int MaxDelayedAtOnce();

private:
    struct Entry {
        std::string Route;
        Fault What;
        int Times;
    };

    std::optional<Fault> Take(std::string_view route);

    std::mutex m_mutex;
    std::condition_variable m_cleared;
    int m_clearings = 0, m_waiting = 0, m_maxWaiting = 0;
    std::vector<Entry> m_entries;
};

} // namespace Server
