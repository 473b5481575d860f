#include "engine/net/HttpClient.h"

#include "engine/ProgramWide.h"
#include "server/http/HttpServer.h"

#include <gtest/gtest.h>
#include <openssl/evp.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>

#include <atomic>
#include <netinet/in.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

namespace HttpClientTests {

using namespace Engine;
using namespace std::chrono_literals;

// Listens on a local port and passes the first connection to a callback.
class Listener {
public:
    explicit Listener(std::function<void(int connection)> answer)
        : m_socket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t length = sizeof address;
        bind(m_socket, reinterpret_cast<sockaddr*>(&address), length);
        listen(m_socket, 1);
        getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &length);
        Port = ntohs(address.sin_port);
        m_thread = std::thread([this, answer = std::move(answer)] {
            const int connection = accept(m_socket, nullptr, nullptr);
            answer(connection);
            close(connection);
        });
    }
    ~Listener() {
        m_thread.join();
        close(m_socket);
    }
    int Port;

private:
    int m_socket;
    std::thread m_thread;
};

std::string Address(int port, const std::string& path) {
    return "http://127.0.0.1:" + std::to_string(port) + path;
}

class HttpClientTest : public testing::Test {
protected:
    ~HttpClientTest() override { EndProgram(); }

    static void Finish(const Ptr<HttpExchange>& exchange) {
        while (!exchange->IsDone()) HttpClient::RunTransfers(100ms);
    }
};

TEST_F(HttpClientTest, LimitsParallelRequests) {
    std::atomic<int> running = 0, most = 0;
    const Server::HttpServer server(0, [&](const Server::HttpRequest&) {
        most = std::max<int>(most, ++running);
        std::this_thread::sleep_for(20ms);
        --running;
        return Server::HttpReply{.Body = "ok"};
    });
    std::vector<Ptr<HttpExchange>> many;
    for (int i = 0; i < 8; ++i)
        many.push_back(HttpClient::Send({.Url = Address(server.Port(), "/"), .MaxParallel = 2}));
    many[5] = nullptr; // given up before its turn
    std::erase(many, nullptr);
    for (const auto& one : many) Finish(one);
    for (const auto& one : many) EXPECT_EQ(one->Text(), "ok") << one->Error();
    EXPECT_LE(most, 2);
}

TEST_F(HttpClientTest, SendsFormsAndHeadersAsTheyWereGiven) {
    std::string heard;
    Ptr<HttpExchange> exchange;
    {
        const Listener listener([&](int connection) {
            char part[4096];
            while (!heard.ends_with("end"))
                heard.append(part, static_cast<size_t>(recv(connection, part, sizeof part, 0)));
            const std::string_view answer = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok";
            send(connection, answer.data(), answer.size(), 0);
        });
        const Ptr<HttpForm> form = MakePtr<HttpForm>();
        form->Add("userName", "é +*~");
        form->Add("bgmVolume", "");
        form->Add("last", "end");
        exchange = HttpClient::Send({
            .Url = Address(listener.Port, "/form"),
            .Headers = {{"X-Empty", ""}, {"Content-Type", HttpForm::ContentType}, {"A", "b"}},
            .Form = form,
        });
        Finish(exchange);
    }
    EXPECT_EQ(exchange->Error() + std::string(exchange->Text()), "ok");
    EXPECT_TRUE(heard.starts_with("POST /form HTTP/1.1\r\n")) << heard;
    EXPECT_NE(heard.find("\r\nX-Empty:\r\nContent-Type: application/x-www-form-urlencoded\r\nA: b\r\n"),
              std::string::npos)
        << heard;
    EXPECT_TRUE(heard.ends_with("\r\n\r\nuserName=%C3%A9%20%2B%2A~&bgmVolume=&last=end")) << heard;
    EXPECT_FALSE(HttpClient::IsBusy());
}

// Answers by path: /down, /long and /slow.
Server::HttpReply Answer(const Server::HttpRequest& request) {
    if (request.Path == "/down") return {.Status = 503};
    if (request.Path == "/long") return {.Body = std::string(2000, 'x')};
    if (request.Path == "/slow") std::this_thread::sleep_for(200ms);
    return {.Status = 404};
}

TEST_F(HttpClientTest, DistinguishesKindsOfFailure) {
    const Server::HttpServer server(0, Answer);
    const auto ask = [](HttpRequest request) {
        const Ptr<HttpExchange> exchange = HttpClient::Send(std::move(request));
        Finish(exchange);
        return exchange;
    };
    const Ptr<HttpExchange> down = ask({.Url = Address(server.Port(), "/down")});
    EXPECT_EQ(down->Status(), 503);
    EXPECT_NE(down->Error().find("503"), std::string::npos);
    EXPECT_EQ(ask({.Url = Address(server.Port(), "/nothing")})->Status(), 404);

    const Ptr<HttpExchange> slow = ask({.Url = Address(server.Port(), "/slow"), .Timeout = 0.05f});
    EXPECT_TRUE(slow->IsTimedOut());
    const Ptr<HttpExchange> tooLong = ask({.Url = Address(server.Port(), "/long"), .MaxBodySize = 1999});
    EXPECT_EQ(tooLong->Text(), "");
    const Ptr<HttpExchange> plain = ask({.Url = "http://198.51.100.7/"});
    const Ptr<HttpExchange> bare = ask({.Url = "127.0.0.1:" + std::to_string(server.Port()) + "/nothing"});
    const Ptr<HttpExchange> file = ask({.Url = "file:///etc/hostname"});
    const Ptr<HttpExchange> split =
        ask({.Url = Address(server.Port(), "/long"), .Headers = {{"A", "1\r\nB: 2"}}});
    const Ptr<HttpExchange> nobody = ask({.Url = Address(1, "/")});
    for (const Ptr<HttpExchange>& failed : {slow, tooLong, plain, bare, file, split, nobody}) {
        EXPECT_EQ(failed->Status(), 0);
        EXPECT_FALSE(failed->Error().empty());
        EXPECT_EQ(failed->Error().find_first_of("0123456789"), std::string::npos) << failed->Error();
    }
}

TEST_F(HttpClientTest, StopsWhenCancelledOrDropped) {
    const Server::HttpServer server(0, Answer);
    const HttpRequest request{.Url = Address(server.Port(), "/slow")};
    const Ptr<HttpExchange> cancelled = HttpClient::Send(request);
    HttpClient::RunTransfers(10ms);
    cancelled->Cancel();
    EXPECT_TRUE(cancelled->IsDone());
    EXPECT_FALSE(cancelled->Error().empty());
    HttpClient::Send(request);
    EXPECT_FALSE(HttpClient::IsBusy());
    const Ptr<HttpExchange> outliving = HttpClient::Send(request);
    EndProgram();
    EXPECT_TRUE(outliving->IsDone());
}

// The certificate is self-signed, as an eavesdropper's would be.
TEST_F(HttpClientTest, RefusesAServerWithoutATrustedCertificate) {
    EVP_PKEY* key = EVP_RSA_gen(2048);
    X509* certificate = X509_new();
    X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, key);
    X509_NAME_add_entry_by_txt(X509_get_subject_name(certificate), "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char*>("localhost"), -1, -1, 0);
    X509_set_issuer_name(certificate, X509_get_subject_name(certificate));
    X509_sign(certificate, key, EVP_sha256());
    SSL_CTX* context = SSL_CTX_new(TLS_server_method());
    SSL_CTX_use_certificate(context, certificate);
    SSL_CTX_use_PrivateKey(context, key);
    std::string heard;
    Ptr<HttpExchange> exchange;
    {
        const Listener listener([&](int connection) {
            SSL* secured = SSL_new(context);
            SSL_set_fd(secured, connection);
            SSL_accept(secured);
            char part[100];
            heard.append(part, static_cast<size_t>(std::max(0, SSL_read(secured, part, sizeof part))));
            SSL_free(secured);
        });
        exchange = HttpClient::Send({.Url = "https://localhost:" + std::to_string(listener.Port) + "/"});
        Finish(exchange);
    }
    EXPECT_EQ(heard, "");
    EXPECT_EQ(exchange->Status(), 0);
    EXPECT_NE(exchange->Error().find("certificate"), std::string::npos) << exchange->Error();
    SSL_CTX_free(context);
    X509_free(certificate);
    EVP_PKEY_free(key);
}

} // namespace HttpClientTests
