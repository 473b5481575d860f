#pragma once

#include <json/json.h>

#include <string>
#include <utility>
#include <vector>

// Who signs a call, and with what.
struct Signer {
    std::string ConsumerKey = "ck";
    std::string ConsumerSecret = "c&s";
    std::string UserId = "dummy";
    std::string Token{};
    std::string TokenSecret{};
};

// A plain HTTP caller that signs by itself, so that the server is tried by something other than the game's
// own requests.
class Caller {
public:
    struct Reply {
        long Status = 0; // 0: no answer
        std::string Body;

        Json::Value Json() const;
    };
    using Fields = std::vector<std::pair<std::string, std::string>>;

    explicit Caller(int port);

    Reply Get(const std::string& path) const;
    Reply Post(const std::string& route, const Fields& fields = {{"dummy", "dummy"}}) const;

    Reply GetSigned(const Signer& signer, const std::string& route) const;
    Reply PostSigned(const Signer& signer, const std::string& route,
                     const Fields& fields = {{"dummy", "dummy"}}) const;

    Reply Send(const std::string& path, const std::string* form,
               const std::vector<std::string>& headers) const;

    // A new player's way in, up to the access token.
    Signer Register() const;
    Signer LogIn(const Signer& device) const; // with the device's request token

    static std::string Sign(const Signer& signer, const std::string& method, const std::string& url,
                            const Fields& fields, const std::string& nonce, const std::string& time);

private:
    std::string Authorize(const Signer& signer, const std::string& method, const std::string& route,
                          const Fields& fields) const;

    std::string m_base;
};
