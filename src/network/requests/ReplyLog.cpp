#include "network/requests/ReplyLog.h"

#include "engine/Log.h"

namespace Core::Network {
namespace {

constexpr std::string_view Secrets[] = {
    "token",         "secret",    "accessToken",  "accessSecret", "requestToken",
    "requestSecret", "userToken", "onetimeToken", "password",
};

std::string TextWithoutSecrets(const Engine::Json& value) {
    using Kind = Engine::Json::Kind;
    const Kind kind = value.GetKind();
    if (kind != Kind::Dictionary && kind != Kind::List) return value.ToText();
    std::string text;
    const auto add = [&text](const std::string& part) { text += (text.empty() ? "" : ",") + part; };
    for (const Engine::Json& element : value.Elements()) add(TextWithoutSecrets(element));
    for (const auto& [key, member] : value.Members()) {
        const bool isSecret = std::ranges::find(Secrets, key) != std::end(Secrets);
        add('"' + key + "\":" + (isSecret ? "..." : TextWithoutSecrets(member)));
    }
    return kind == Kind::List ? "[" + text + "]" : "{" + text + "}";
}

} // namespace

void LogReply(const std::string& name, const Engine::Json& reply) {
    if (!Engine::Log::IsActive()) return;
    const std::string text = name.starts_with("account") ? "..." : TextWithoutSecrets(reply);
    Engine::Log::Warning("<color=yellow>Server Response\n" + name + "</color>\n" + text);
}

} // namespace Core::Network
