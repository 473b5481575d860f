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
    std::string Origin; // the web page that asks; empty for all other callers
    std::string Authorization;
    std::string Body;
};

struct HttpReply {
    int Status = 200;
    std::string ContentType = "application/json; charset=utf-8";
    std::string Body;
    int64_t Date = 0; // Unix seconds; 0: the machine's

    // For failures on purpose: the connection closes after so many bytes of the body; 0: without any answer.
    std::optional<size_t> BreaksOffAfter;
};

// Answers HTTP requests on a port of this machine that no other machine can reach. The handler is called on
// a thread of the connection's own, so it may take its time; several calls may run at once.
class HttpServer {
public:
    using Handler = std::function<HttpReply(const HttpRequest&)>;

    // Listens from here on; port 0 takes any free one. Throws when the port is taken.
    HttpServer(int port, Handler handler);

    // Waits for the calls that still run.
    ~HttpServer();

    HttpServer(const HttpServer&) = delete;
    HttpServer& operator=(const HttpServer&) = delete;

    int Port() const;

private:
    Handler m_handler;
    MHD_Daemon* m_daemon = nullptr;
};

} // namespace Server
