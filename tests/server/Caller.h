#pragma once

#include <json/json.h>

#include <string>
#include <utility>
#include <vector>

// The credentials that a call is signed with.
struct Credentials {
    std::string ConsumerKey = "ck";
    std::string ConsumerSecret = "c&s";
    std::string UserId = "dummy";
    std::string Token{};
    std::string TokenSecret{};
};

// A plain HTTP client with its own code for signing, so that the server isn't tested only with the game's own
// requests.
class Caller {
public:
    struct Reply {
        long Status = 0; // 0: no reply
        std::string Body;

        Json::Value Json() const;
    };
    using Fields = std::vector<std::pair<std::string, std::string>>;

    explicit Caller(int port);

    Reply Get(const std::string& path) const;
    Reply Post(const std::string& route, const Fields& fields = {{"dummy", "dummy"}}) const;

    Reply GetSigned(const Credentials& signer, const std::string& route) const;
    Reply PostSigned(const Credentials& signer, const std::string& route,
                     const Fields& fields = {{"dummy", "dummy"}}) const;

    Reply Send(const std::string& path, const std::string* form,
               const std::vector<std::string>& headers) const;

    // Creates a new player, and returns the request token of their device.
    Credentials Register() const;
    Credentials LogIn(const Credentials& device) const; // returns an access token

    static std::string Sign(const Credentials& signer, const std::string& method, const std::string& url,
                            const Fields& fields, const std::string& nonce, const std::string& time);

private:
    std::string Authorize(const Credentials& signer, const std::string& method, const std::string& route,
                          const Fields& fields) const;

    std::string m_base;
};
