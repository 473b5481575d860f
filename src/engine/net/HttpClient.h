#pragma once

#include "engine/Ptr.h"
#include "engine/net/HttpForm.h"

#include <chrono>
#include <cstddef>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

// A request to a server. Certificates are always checked, and plain http is only allowed to this machine.
struct HttpRequest {
    std::string Url;
    std::vector<std::pair<std::string, std::string>> Headers; // sent in this order, empty ones too
    Ptr<HttpForm> Form;                                       // makes it a POST; without one it is a GET
    float Timeout = 45;              // real seconds for the whole exchange; 0: no limit
    float MaxSilence = 0;            // real seconds without a byte; 0: no limit
    size_t MaxBodySize = 256u << 20; // a longer reply is an error
    // For bulk requests: how many can run at once. The others wait, which doesn't count towards their
    // timeout. 0: never waits.
    size_t MaxParallel = 0;
};

// One request and its result. Destroying it cancels the request.
class HttpExchange {
public:
    explicit HttpExchange(HttpRequest request);
    ~HttpExchange();
    HttpExchange(const HttpExchange&) = delete;
    HttpExchange& operator=(const HttpExchange&) = delete;

    bool IsDone() const { return m_isDone; }
    int Status() const { return m_status; } // 0 without a complete reply

    // Empty on success. A status of 400 or more is an error whose text names the status; the texts of all
    // other errors contain no digits.
    const std::string& Error() const { return m_error; }
    bool IsTimedOut() const { return m_isTimedOut; }

    float Silence() const; // real seconds since the last byte of the reply, or since the request

    // When the server replied, by its own clock, in Unix seconds; 0 when unknown.
    int64_t Date() const { return m_date; }

    std::string_view Text() const { return m_body; }
    std::span<const std::byte> Body() const { return std::as_bytes(std::span(m_body)); }

    void Cancel();

private:
    friend class HttpTransfers;
    void Fail(std::string error);

    HttpRequest m_request;
    void* m_transfer = nullptr; // while it runs
    void* m_headerList = nullptr;
    std::string m_sent, m_body, m_error;
    double m_lastReceived = 0;
    int m_status = 0;
    int64_t m_date = 0;
    bool m_isDone = false;
    bool m_isTimedOut = false;
};

struct HttpClient {
    // Several requests can run at once. They make progress in each frame.
    static Ptr<HttpExchange> Send(HttpRequest request);

    // Continues the transfers for at most this long or until one ends; returns at once when there are none.
    // The frame loop spends its idle time here, so that transfers aren't limited to one step per frame.
    static void RunTransfers(std::chrono::milliseconds atMost);
    static bool IsBusy();
};

} // namespace Engine
