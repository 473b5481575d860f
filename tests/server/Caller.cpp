#include "tests/server/Caller.h"

#include "server/storage/JsonText.h"

#include <curl/curl.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include <algorithm>
#include <atomic>
#include <ctime>

namespace {

std::string Escape(const std::string& text) {
    std::string escaped;
    for (const unsigned char c : text) {
        char code[4];
        if (std::isalnum(c) || std::string_view("-._~").find(static_cast<char>(c)) != std::string_view::npos)
            escaped += static_cast<char>(c);
        else
            escaped.append(code, static_cast<size_t>(std::snprintf(code, sizeof code, "%%%02X", c)));
    }
    return escaped;
}

std::string Encode(const Caller::Fields& fields) {
    std::string form;
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + Escape(name) + "=" + Escape(value);
    return form;
}

} // namespace

Json::Value Caller::Reply::Json() const {
    try {
        return Server::ReadJson(Body);
    } catch (const std::invalid_argument&) {
        return {};
    }
}

Caller::Caller(int port) : m_base("http://127.0.0.1:" + std::to_string(port)) {}

Caller::Reply Caller::Get(const std::string& path) const {
    return Send(path, nullptr, {});
}

Caller::Reply Caller::Post(const std::string& route, const Fields& fields) const {
    const std::string form = Encode(fields);
    return Send("/api/" + route, &form, {});
}

Caller::Reply Caller::GetSigned(const Credentials& signer, const std::string& route) const {
    return Send("/api/" + route, nullptr, {Authorize(signer, "GET", route, {})});
}

Caller::Reply Caller::PostSigned(const Credentials& signer, const std::string& route,
                                 const Fields& fields) const {
    const std::string form = Encode(fields);
    return Send("/api/" + route, &form, {Authorize(signer, "POST", route, fields)});
}

std::string Caller::Authorize(const Credentials& signer, const std::string& method, const std::string& route,
                              const Fields& fields) const {
    static std::atomic<int> nonce = 1234567;
    return "Authorization: " + Sign(signer, method, m_base + "/api/" + route, fields, std::to_string(nonce++),
                                    std::to_string(std::time(nullptr)));
}

std::string Caller::Sign(const Credentials& signer, const std::string& method, const std::string& url,
                         const Fields& fields, const std::string& nonce, const std::string& time) {
    Fields parameters = fields;
    parameters.insert(parameters.end(), {{"oauth_version", "1.0"},
                                         {"oauth_nonce", nonce},
                                         {"oauth_timestamp", time},
                                         {"oauth_signature_method", "HMAC-SHA1"},
                                         {"oauth_consumer_key", signer.ConsumerKey},
                                         {"xoauth_requestor_id", signer.UserId}});
    if (!signer.Token.empty()) parameters.emplace_back("oauth_token", signer.Token);
    std::ranges::sort(parameters);

    const std::string base = method + "&" + Escape(url) + "&" + Escape(Encode(parameters));
    const std::string key = Escape(signer.ConsumerSecret) + "&" + Escape(signer.TokenSecret);
    unsigned char code[20];
    HMAC(EVP_sha1(), key.data(), static_cast<int>(key.size()),
         reinterpret_cast<const unsigned char*>(base.data()), base.size(), code, nullptr);
    unsigned char signature[32];
    EVP_EncodeBlock(signature, code, sizeof code);

    parameters.emplace_back("xclient_host", "127.0.0.1:80"); // sent, but not signed
    std::ranges::sort(parameters);
    parameters.emplace_back("oauth_signature", reinterpret_cast<const char*>(signature));
    std::string header = "OAuth realm=\"Users\"";
    for (const auto& [name, value] : parameters)
        header.append(",").append(Escape(name)).append("=\"").append(Escape(value)).append("\"");
    return header;
}

Credentials Caller::Register() const {
    const Json::Value reply = GetSigned({}, "auth/getPhoneRequestToken").Json();
    return {.UserId = reply["userId"].asString(),
            .Token = reply["token"].asString(),
            .TokenSecret = reply["secret"].asString()};
}

Credentials Caller::LogIn(const Credentials& device) const {
    const Json::Value reply = GetSigned(device, "auth/getPhoneAccessToken").Json();
    return {.UserId = device.UserId,
            .Token = reply["token"].asString(),
            .TokenSecret = reply["secret"].asString()};
}

Caller::Reply Caller::Send(const std::string& path, const std::string* form,
                           const std::vector<std::string>& headers) const {
    CURL* curl = curl_easy_init();
    Reply reply;
    const auto take = +[](char* data, size_t size, size_t count, void* body) {
        static_cast<std::string*>(body)->append(data, size * count);
        return size * count;
    };
    curl_slist* list = nullptr;
    for (const std::string& header : headers) list = curl_slist_append(list, header.c_str());
    curl_easy_setopt(curl, CURLOPT_URL, (m_base + path).c_str());
    curl_easy_setopt(curl, CURLOPT_PATH_AS_IS, 1L);
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, list);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT, 20L);
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, take);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &reply.Body);
    if (form) curl_easy_setopt(curl, CURLOPT_COPYPOSTFIELDS, form->c_str());
    if (curl_easy_perform(curl) == CURLE_OK) curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &reply.Status);
    curl_slist_free_all(list);
    curl_easy_cleanup(curl);
    return reply;
}
