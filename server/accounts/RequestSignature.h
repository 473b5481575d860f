#pragma once

#include "server/http/FormText.h"
#include "server/http/HttpServer.h"

#include <optional>
#include <string>
#include <string_view>

namespace Server {

// The signature in a request's "Authorization" header (OAuth 1.0a, HMAC-SHA1). It covers method, address and
// every field of the form, and names who signed: "oauth_consumer_key", "oauth_token", "xoauth_requestor_id".
class RequestSignature {
public:
    // Returns nothing if there is no readable signature, or if it covers other fields than those in the form.
    static std::optional<RequestSignature> Read(const HttpRequest& request, const Fields& form);

    // Returns a parameter of the header; empty if it isn't there.
    std::string Value(const std::string& name) const;

    bool IsMadeWith(std::string_view consumerSecret, std::string_view tokenSecret) const;

private:
    RequestSignature() = default;

    Fields m_parameters;
    std::string m_signature;
    std::string m_base;
};

} // namespace Server
