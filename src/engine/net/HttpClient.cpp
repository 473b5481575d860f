#include "engine/net/HttpClient.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"

#include <curl/curl.h>

#include <algorithm>
#include <cmath>
#include <csignal>
#include <deque>

namespace Engine {
namespace {

using Header = std::pair<std::string, std::string>;

bool HasLineBreak(const Header& header) {
    return (header.first + header.second).find_first_of(std::string_view("\r\n\0", 3)) != std::string::npos;
}

curl_slist* HeaderList(const std::vector<Header>& headers) {
    curl_slist* list = nullptr;
    for (const auto& [name, value] : headers) {
        // libcurl leaves out a header without a value, unless it ends with a semicolon.
        const std::string line = value.empty() ? name + ";" : name + ": " + value;
        list = curl_slist_append(list, line.c_str());
    }
    return list;
}

void SetTimeLimits(CURL* transfer, const HttpRequest& request) {
    curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, static_cast<long>(request.Timeout * 1000));
    if (request.MaxSilence <= 0) return;
    const auto seconds = std::max(1L, std::lround(request.MaxSilence));
    curl_easy_setopt(transfer, CURLOPT_CONNECTTIMEOUT, seconds);
    curl_easy_setopt(transfer, CURLOPT_LOW_SPEED_TIME, seconds);
    curl_easy_setopt(transfer, CURLOPT_LOW_SPEED_LIMIT, 1L); // bytes a second
}

} // namespace

// All running transfers, which libcurl carries out.
class HttpTransfers {
public:
    HttpTransfers() {
        std::signal(SIGPIPE, SIG_IGN); // else writing to a closed connection would end the program
        curl_global_init(CURL_GLOBAL_DEFAULT);
        m_multi = curl_multi_init();
        Stage::Current().Join(Stage::Moment::Results, [this] { Update(); });
    }
    ~HttpTransfers() {
        while (!m_waiting.empty()) m_waiting.back()->Cancel();
        while (!m_exchanges.empty()) m_exchanges.back()->Cancel();
        curl_multi_cleanup(m_multi);
        curl_global_cleanup();
    }

    void Start(HttpExchange& exchange) {
        const HttpRequest& request = exchange.m_request;
        if (!HasRoomFor(request)) return m_waiting.push_back(&exchange);
        const bool isPlain = Uri::Scheme(request.Url) == "http";
        if (isPlain && !Uri::IsLoopback(request.Url))
            return Fail(exchange, "plain HTTP is only allowed on this machine");
        if (std::ranges::any_of(request.Headers, HasLineBreak))
            return Fail(exchange, "a header contains a line break");

        curl_slist* headers = HeaderList(request.Headers);
        CURL* transfer = curl_easy_init();
        curl_easy_setopt(transfer, CURLOPT_URL, request.Url.c_str());
        curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(transfer, CURLOPT_DEFAULT_PROTOCOL, "https");
        curl_easy_setopt(transfer, CURLOPT_REDIR_PROTOCOLS_STR, "https");
        if (isPlain) curl_easy_setopt(transfer, CURLOPT_PROXY, ""); // none to reach this machine
        curl_easy_setopt(transfer, CURLOPT_HTTPHEADER, headers);
        SetTimeLimits(transfer, request);
        // After a network change, such as from cable to Wi-Fi, open connections are dead, but nothing reports
        // that. So connections that were idle for longer than this are not reused.
        curl_easy_setopt(transfer, CURLOPT_MAXAGE_CONN, 15L);
        curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L); // signals are unsafe with several threads
        curl_easy_setopt(transfer, CURLOPT_PRIVATE, &exchange);
        curl_easy_setopt(transfer, CURLOPT_WRITEDATA, &exchange);
        curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, &HttpTransfers::Receive);
        if (request.Form) {
            exchange.m_sent = request.Form->Encode();
            curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, exchange.m_sent.c_str());
            curl_easy_setopt(transfer, CURLOPT_POSTFIELDSIZE_LARGE,
                             static_cast<curl_off_t>(exchange.m_sent.size()));
        } else {
            curl_easy_setopt(transfer, CURLOPT_FOLLOWLOCATION, 1L);
            curl_easy_setopt(transfer, CURLOPT_MAXREDIRS, 10L);
        }
        exchange.m_transfer = transfer;
        exchange.m_headerList = headers;
        m_exchanges.push_back(&exchange);
        curl_multi_add_handle(m_multi, transfer);
    }

    void Update() {
        int running = 0;
        curl_multi_perform(m_multi, &running);
        int messagesLeft = 0;
        while (const CURLMsg* message = curl_multi_info_read(m_multi, &messagesLeft)) {
            if (message->msg != CURLMSG_DONE) continue;
            const CURLcode result = message->data.result;
            HttpExchange* exchange = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &exchange);
            End(*exchange, result);
            ++m_endedCount;
        }
        while (!m_waiting.empty() && HasRoomFor(m_waiting.front()->m_request)) {
            HttpExchange& next = *m_waiting.front();
            m_waiting.pop_front();
            Start(next);
        }
    }

    void RunTransfers(std::chrono::milliseconds atMost) {
        const auto end = std::chrono::steady_clock::now() + atMost;
        const size_t endedBefore = m_endedCount;
        for (Update(); m_endedCount == endedBefore && IsBusy(); Update()) {
            const auto left =
                std::chrono::ceil<std::chrono::milliseconds>(end - std::chrono::steady_clock::now());
            if (left.count() <= 0) return;
            curl_multi_poll(m_multi, nullptr, 0, static_cast<int>(left.count()), nullptr);
        }
    }

    bool IsBusy() const { return !m_exchanges.empty(); }

    void Drop(HttpExchange& exchange) {
        if (!exchange.m_transfer) {
            std::erase(m_waiting, &exchange);
            return;
        }
        curl_multi_remove_handle(m_multi, exchange.m_transfer);
        curl_easy_cleanup(exchange.m_transfer);
        curl_slist_free_all(static_cast<curl_slist*>(exchange.m_headerList));
        exchange.m_transfer = exchange.m_headerList = nullptr;
        std::erase(m_exchanges, &exchange);
    }

private:
    bool HasRoomFor(const HttpRequest& request) const {
        const auto isOneOfMany = [](const HttpExchange* other) { return other->m_request.MaxParallel > 0; };
        return request.MaxParallel == 0 ||
               std::ranges::count_if(m_exchanges, isOneOfMany) < static_cast<ptrdiff_t>(request.MaxParallel);
    }

    // Called by libcurl with the next bytes of a reply. Returning 0 ends the transfer with an error.
    static size_t Receive(const char* bytes, size_t, size_t count, void* target) {
        auto& exchange = *static_cast<HttpExchange*>(target);
        if (count > exchange.m_request.MaxBodySize - exchange.m_body.size()) return 0;
        try {
            exchange.m_body.append(bytes, count);
            exchange.m_lastReceived = Clock::RealSeconds();
            return count;
        } catch (const std::exception&) {
            return 0;
        }
    }

    // The player only sees that something failed; the log has the reason. The part of an address after "?"
    // may contain secrets, so it isn't logged.
    static void Fail(HttpExchange& exchange, const std::string& why) {
        const std::string& address = exchange.m_request.Url;
        Log::Warning("a request to " + address.substr(0, address.find('?')) + " failed: " + why);
        exchange.Fail(why);
    }

    void End(HttpExchange& exchange, CURLcode result) {
        long status = 0;
        curl_easy_getinfo(exchange.m_transfer, CURLINFO_RESPONSE_CODE, &status);
        curl_header* date = nullptr;
        constexpr int LastReply = -1; // the one after all redirections
        if (curl_easy_header(exchange.m_transfer, "Date", /*index=*/0, CURLH_HEADER, LastReply, &date) ==
            CURLHE_OK)
            exchange.m_date = std::max<time_t>(0, curl_getdate(date->value, nullptr)); // -1 if unreadable
        Drop(exchange);
        exchange.m_status = static_cast<int>(status);
        exchange.m_isTimedOut = result == CURLE_OPERATION_TIMEDOUT;
        if (result != CURLE_OK) {
            exchange.m_status = 0; // the reply is incomplete
            return Fail(exchange, curl_easy_strerror(result));
        }
        exchange.m_isDone = true;
        if (status >= 400) exchange.m_error = "the server answered with status " + std::to_string(status);
    }

    CURLM* m_multi;
    std::vector<HttpExchange*> m_exchanges;
    std::deque<HttpExchange*> m_waiting; // for their turn
    size_t m_endedCount = 0;
};

namespace {
ProgramWide<HttpTransfers> s_transfers;
}

HttpExchange::HttpExchange(HttpRequest request)
    : m_request(std::move(request)), m_lastReceived(Clock::RealSeconds()) {
    s_transfers.Get().Start(*this);
}

HttpExchange::~HttpExchange() {
    Cancel();
}

float HttpExchange::Silence() const {
    return Clock::RealSeconds() - m_lastReceived;
}

void HttpExchange::Cancel() {
    if (m_isDone) return;
    s_transfers.Get().Drop(*this);
    Fail("cancelled");
}

void HttpExchange::Fail(std::string error) {
    std::erase_if(error, [](char c) { return c >= '0' && c <= '9'; }); // must not look like a status
    m_error = std::move(error);
    m_body.clear();
    m_isDone = true;
}

Ptr<HttpExchange> HttpClient::Send(HttpRequest request) {
    return MakePtr<HttpExchange>(std::move(request));
}

void HttpClient::RunTransfers(std::chrono::milliseconds atMost) {
    if (s_transfers.Exists()) s_transfers.Get().RunTransfers(atMost);
}

bool HttpClient::IsBusy() {
    return s_transfers.Exists() && s_transfers.Get().IsBusy();
}

} // namespace Engine
