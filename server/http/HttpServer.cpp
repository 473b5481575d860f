#include "server/http/HttpServer.h"

#include "engine/Log.h"

#include <microhttpd.h>

#include <arpa/inet.h>
#include <csignal>
#include <cstring>
#include <netinet/in.h>
#include <stdexcept>

namespace Server {

namespace {

// Signed fields travel in the header too, so it can grow as long as the form.
constexpr size_t ConnectionMemory = 256 * 1024;
constexpr size_t LongestBody = 1024 * 1024;

// Connections that are silent for this long are closed, except while the server works on an answer.
constexpr unsigned IdleSeconds = 60;
void AllowIdle(MHD_Connection* connection, bool mayIdle) {
    MHD_set_connection_option(connection, MHD_CONNECTION_OPTION_TIMEOUT, mayIdle ? 0U : IdleSeconds);
}

std::string Header(MHD_Connection* connection, const char* name) {
    const char* value = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, name);
    return value ? value : "";
}

// Sends a body up to the point where it is to break off, then drops the connection.
struct BrokenBody {
    std::string Text;
    size_t End;

    static ssize_t Read(void* context, uint64_t position, char* buffer, size_t room) {
        const auto& body = *static_cast<BrokenBody*>(context);
        if (position >= body.End) return MHD_CONTENT_READER_END_WITH_ERROR;
        const size_t count = std::min<size_t>(room, body.End - position);
        std::memcpy(buffer, body.Text.data() + position, count);
        return static_cast<ssize_t>(count);
    }
    static void Free(void* context) { delete static_cast<BrokenBody*>(context); }
};

MHD_Response* MakeResponse(HttpReply reply) {
    if (reply.BreaksOffAfter) {
        constexpr size_t blockSize = 32 * 1024;
        const size_t size = reply.Body.size();
        auto* body = new BrokenBody{std::move(reply.Body), std::min(*reply.BreaksOffAfter, size)};
        return MHD_create_response_from_callback(size, blockSize, BrokenBody::Read, body, BrokenBody::Free);
    }
    // The response outlives this function, so it gets the body and deletes it in the end.
    auto* body = new std::string(std::move(reply.Body));
    return MHD_create_response_from_buffer_with_free_callback_cls(
        body->size(), body->data(), [](void* context) { delete static_cast<std::string*>(context); }, body);
}

// "Wed, 23 Dec 2026 07:30:00 GMT"
std::string DateText(int64_t seconds) {
    const time_t time = seconds;
    tm parts{};
    gmtime_r(&time, &parts);
    char text[40];
    return {text, strftime(text, sizeof text, "%a, %d %b %Y %H:%M:%S GMT", &parts)};
}

MHD_Result Send(MHD_Connection* connection, HttpReply reply) {
    if (reply.BreaksOffAfter == 0U) return MHD_NO; // closes the connection without an answer
    const int status = reply.Status;
    const std::string type = reply.ContentType;
    const std::string date = reply.Date ? DateText(reply.Date) : "";
    MHD_Response* response = MakeResponse(std::move(reply)); // `reply` is empty from here on
    MHD_add_response_header(response, MHD_HTTP_HEADER_CONTENT_TYPE, type.c_str());
    if (!date.empty()) MHD_add_response_header(response, MHD_HTTP_HEADER_DATE, date.c_str());
    const MHD_Result result = MHD_queue_response(connection, static_cast<unsigned>(status), response);
    MHD_destroy_response(response);
    return result;
}

HttpReply Ask(const HttpServer::Handler& handler, const HttpRequest& request) {
    try {
        return handler(request);
    } catch (const std::exception& error) {
        Engine::Log::Error("server: " + request.Path + ": " + error.what());
        return {.Status = 500, .ContentType = "text/plain", .Body = "internal error"};
    }
}

// Called first when the headers have arrived, then for each piece of the body, then once without a piece.
MHD_Result Receive(void* context, MHD_Connection* connection, const char* path, const char* method,
                   const char*, const char* piece, size_t* pieceSize, void** state) {
    auto* request = static_cast<HttpRequest*>(*state);
    if (!request) {
        *state = new HttpRequest{
            .Method = method,
            .Path = path,
            .Host = Header(connection, "Host"),
            .Origin = Header(connection, "Origin"),
            .Authorization = Header(connection, "Authorization"),
        };
        return MHD_YES;
    }
    if (*pieceSize > 0) {
        // A body that is too long is still read to its end, or the caller would never see the answer.
        if (request->Body.size() <= LongestBody) request->Body.append(piece, *pieceSize);
        *pieceSize = 0;
        return MHD_YES;
    }
    if (request->Body.size() > LongestBody)
        return Send(connection,
                    {.Status = 413, .ContentType = "text/plain", .Body = "the request is too long"});
    AllowIdle(connection, /*mayIdle=*/true); // nothing is sent while the answer is made
    HttpReply reply = Ask(*static_cast<const HttpServer::Handler*>(context), *request);
    AllowIdle(connection, /*mayIdle=*/false);
    return Send(connection, std::move(reply));
}

void Forget(void*, MHD_Connection*, void** state, MHD_RequestTerminationCode) {
    delete static_cast<HttpRequest*>(*state);
    *state = nullptr;
}

} // namespace

HttpServer::HttpServer(int port, Handler handler) : m_handler(std::move(handler)) {
    std::signal(SIGPIPE, SIG_IGN); // writing to a closed connection must fail, not end the program
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<uint16_t>(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);

    constexpr unsigned threads = MHD_USE_THREAD_PER_CONNECTION | MHD_USE_INTERNAL_POLLING_THREAD;
    constexpr uint16_t noPort = 0; // it is in the address
    constexpr MHD_AcceptPolicyCallback acceptEverybody = nullptr;
    m_daemon =
        MHD_start_daemon(threads, noPort, acceptEverybody, nullptr, Receive, &m_handler, MHD_OPTION_SOCK_ADDR,
                         reinterpret_cast<sockaddr*>(&address), MHD_OPTION_CONNECTION_MEMORY_LIMIT,
                         ConnectionMemory, MHD_OPTION_CONNECTION_TIMEOUT, IdleSeconds,
                         MHD_OPTION_NOTIFY_COMPLETED, Forget, nullptr, MHD_OPTION_END);
    if (!m_daemon) throw std::runtime_error("cannot listen on port " + std::to_string(port));
}

HttpServer::~HttpServer() {
    MHD_stop_daemon(m_daemon);
}

int HttpServer::Port() const {
    return MHD_get_daemon_info(m_daemon, MHD_DAEMON_INFO_BIND_PORT)->port;
}

} // namespace Server
