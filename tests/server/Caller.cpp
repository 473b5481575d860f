#include "tests/server/Caller.h"

#include <curl/curl.h>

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

} // namespace

Json::Value Caller::Reply::Json() const {
    Json::Value value;
    Json::Reader().parse(Body, value);
    return value;
}

Caller::Caller(int port) : m_base("http://127.0.0.1:" + std::to_string(port)) {}

Caller::Reply Caller::Get(const std::string& path) const {
    return Send(path, nullptr, {});
}

Caller::Reply Caller::Post(const std::string& route, const Fields& fields) const {
    std::string form;
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + Escape(name) + "=" + Escape(value);
    return Send("/api/" + route, &form, {});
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
