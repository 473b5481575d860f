#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <optional>
#include <string>

struct MHD_Daemon;

namespace Server {

struct HttpRequest {
    std::string Method;
    std::string Path;   // without the query
    std::string Host;   // as the caller named it, with its port if it gave one
    std::string Origin; // the web page that sends the request; empty for all other callers
    std::string Authorization;
    std::string Body;
};

struct HttpReply {
    int Status = 200;
    std::string ContentType = "application/json; charset=utf-8";
    std::string Body;
    int64_t Date = 0; // Unix seconds; 0: this machine's time

    // Deliberately closes the connection after this many bytes of the body; 0: without any answer.
    std::optional<size_t> BreaksOffAfter;
};

// Answers HTTP requests on a local port that other machines can't reach. The handler runs on the connection's
// own thread, so it may block; several calls may run at once.
class HttpServer {
public:
    using Handler = std::function<HttpReply(const HttpRequest&)>;

    // Starts listening; port 0 picks any free one. Throws if the port is taken.
    HttpServer(int port, Handler handler);

    // Waits for calls that are still running.
    ~HttpServer();

    HttpServer(const HttpServer&) = delete;
    HttpServer& operator=(const HttpServer&) = delete;

    int Port() const;

private:
    Handler m_handler;
    MHD_Daemon* m_daemon = nullptr;
};

} // namespace Server
