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

// What to ask a server for. Certificates are always checked, and plain http leads only to this machine.
struct HttpRequest {
    std::string Url;
    std::vector<std::pair<std::string, std::string>> Headers; // sent in this order, empty ones too
    Ptr<HttpForm> Form;                                       // makes it a POST; without one it is a GET
    float Timeout = 45;                                       // real seconds for the whole exchange; 0: any
    float LongestSilence = 0;                                 // real seconds without a byte; 0: any
    size_t LargestBody = 256u << 20;                          // a longer answer is an error
    // For one of many: it waits for its turn while so many of these are under way, and its time starts then.
    // 0: it is sent at once.
    size_t MostAtOnce = 0;
};

// One request and what came of it. Dropping it, like Cancel, breaks it off.
class HttpExchange {
public:
    explicit HttpExchange(HttpRequest request);
    ~HttpExchange();
    HttpExchange(const HttpExchange&) = delete;
    HttpExchange& operator=(const HttpExchange&) = delete;

    bool IsDone() const { return m_isDone; }
    int Status() const { return m_status; } // 0 when no server has answered

    // Empty after a good exchange. A status from 400 on is an error that names the status; the texts of all
    // other errors hold no digits.
    const std::string& Error() const { return m_error; }
    bool IsTimedOut() const { return m_isTimedOut; }

    float Silence() const; // real seconds since the last byte of the answer, or since it was asked for

    // When the server answered, by its own clock, in Unix seconds; 0 when it did not say.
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
    double m_lastHeard = 0;
    int m_status = 0;
    int64_t m_date = 0;
    bool m_isDone = false;
    bool m_isTimedOut = false;
};

struct HttpClient {
    // Several may be under way at once. They move on in each frame.
    static Ptr<HttpExchange> Send(HttpRequest request);

    // Moves them on for so long, or until one ends; returns at once when none is under way. The frame loop
    // spends its idle time here, so that transfers are not slowed to one step a frame.
    static void Work(std::chrono::milliseconds atMost);
    static bool IsBusy();
};

} // namespace Engine
