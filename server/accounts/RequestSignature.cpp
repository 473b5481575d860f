#include "server/accounts/RequestSignature.h"

#include "engine/net/Uri.h"
#include "engine/security/Ciphers.h"

#include <openssl/crypto.h>

namespace Server {

using Engine::Uri;

namespace {

constexpr std::string_view Scheme = "OAuth ";

// Reads OAuth name="value",name="value" ...
std::optional<Fields> ReadHeader(std::string_view header) {
    if (!header.starts_with(Scheme)) return std::nullopt;
    header.remove_prefix(Scheme.size());
    Fields parameters;
    while (!header.empty()) {
        const std::string_view part = header.substr(0, header.find(','));
        header.remove_prefix(std::min(part.size() + 1, header.size()));
        const size_t equals = part.find("=\"");
        if (equals == part.npos) return std::nullopt;
        std::string_view quoted = part.substr(equals + 2); // value"
        if (!quoted.ends_with('"')) return std::nullopt;
        quoted.remove_suffix(1);
        const auto name = UnescapeUrl(part.substr(0, equals));
        const auto value = UnescapeUrl(quoted);
        if (!name || !value) return std::nullopt;
        const bool isNew = parameters.emplace(*name, *value).second;
        if (!isNew) return std::nullopt;
    }
    return parameters;
}

bool IsProtocolName(std::string_view name) {
    return name.starts_with("oauth_") || name == "xoauth_requestor_id";
}

// The address as the caller signed it, which always includes the port.
std::string AddressOf(const HttpRequest& request) {
    const bool namesPort = request.Host.find(':') != std::string::npos;
    return "http://" + request.Host + (namesPort ? "" : ":80") + request.Path;
}

} // namespace

std::optional<RequestSignature> RequestSignature::Read(const HttpRequest& request, const Fields& form) {
    std::optional<Fields> parameters = ReadHeader(request.Authorization);
    if (!parameters) return std::nullopt;

    RequestSignature signature;
    signature.m_signature = (*parameters)["oauth_signature"];
    for (const char* unsignedName : {"realm", "oauth_signature", "xclient_host"})
        parameters->erase(unsignedName);

    Fields signedFields;    // those of the form
    std::string normalized; // all parameters, as they were signed
    for (const auto& [name, value] : *parameters) {
        if (!IsProtocolName(name)) signedFields.emplace(name, value);
        normalized += (normalized.empty() ? "" : "&") + Uri::Escape(name) + "=" + Uri::Escape(value);
    }
    if (signedFields != form) return std::nullopt;

    signature.m_parameters = *std::move(parameters);
    signature.m_base = request.Method + "&" + Uri::Escape(AddressOf(request)) + "&" + Uri::Escape(normalized);
    return signature;
}

std::string RequestSignature::Value(const std::string& name) const {
    const auto parameter = m_parameters.find(name);
    return parameter == m_parameters.end() ? "" : parameter->second;
}

bool RequestSignature::IsMadeWith(std::string_view consumerSecret, std::string_view tokenSecret) const {
    const std::string key = Uri::Escape(consumerSecret) + "&" + Uri::Escape(tokenSecret);
    const std::string expected = Engine::Base64::Encode(Engine::HmacSha1(key, m_base));
    return expected.size() == m_signature.size() &&
           CRYPTO_memcmp(expected.data(), m_signature.data(), expected.size()) == 0;
}

} // namespace Server
