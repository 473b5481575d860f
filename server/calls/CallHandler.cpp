#include "server/calls/CallHandler.h"

#include "engine/Log.h"
#include "server/accounts/MovingCodes.h"
#include "server/calls/Answers.h"
#include "server/calls/Call.h"
#include "server/storage/JsonText.h"
#include "server/storage/Schema.h"

#include <cstdlib>

namespace Server {

namespace {

HttpReply TextReply(int status, std::string text) {
    return {.Status = status, .ContentType = "text/plain", .Body = std::move(text)};
}

// The game then shows that access is blocked.
HttpReply Forbidden() {
    return TextReply(403, "forbidden");
}

// The game then forgets the account on this device: it was closed, or has moved to another one.
HttpReply UnknownAccount() {
    return TextReply(200, "intentionInvalidCredentials");
}

HttpReply LoginNeeded() {
    return TextReply(401, "log in first");
}

HttpReply JsonReply(const Json::Value& reply) {
    return {.Body = WriteJson(reply)};
}

// The game sets its clock by this date.
void SetSystemDate(Json::Value& reply, const ServerClock& clock) {
    if (reply.isMember("user")) reply["user"]["systemDate"] = clock.DateText();
}

} // namespace

CallHandler::CallHandler(Options options, MasterData& master, const ServerClock& clock,
                         const RaidCalendar& raids)
    : m_options(std::move(options)), m_master(master), m_clock(clock), m_raids(raids),
      m_database(m_options.Database), m_accounts(m_database, m_clock, m_options.AccessLifetime),
      m_startingBelongings(m_options.StartingBelongings), m_neighbours(m_options.Neighbours) {
    PrepareTables(m_database);
    Transaction transaction(m_database);
    m_neighbours.CreateMissing(m_database, m_accounts, m_master, m_startingBelongings, m_clock.DateText());
    transaction.Commit();
}

HttpReply CallHandler::Answer(std::string_view category, std::string_view function,
                              const HttpRequest& request) {
    const std::lock_guard lock(m_mutex);
    const std::optional<Fields> form = ReadForm(request.Body);
    const auto signature = form ? RequestSignature::Read(request, *form) : std::nullopt;
    if (!signature) return Forbidden();
    const auto consumer = m_options.Consumers.find(signature->Value("oauth_consumer_key"));
    if (consumer == m_options.Consumers.end()) return Forbidden();

    const std::string tokenName = signature->Value("oauth_token");
    if (tokenName.empty()) {
        const bool isGenuine = signature->IsMadeWith(consumer->second, /*tokenSecret=*/"");
        return isGenuine ? AnswerNewcomer(category, function) : Forbidden();
    }

    // Only a login may report an account as gone, and only if this server knew it: a server that has lost its
    // data, or a different one, must not make the game forget its account. For all other calls, an unknown
    // token has simply expired and been deleted.
    const bool isLogin = category == "auth" && function == "getPhoneAccessToken";
    const std::optional<Token> token = m_accounts.Find(tokenName);
    if (!token && function == "verifySession") return TextReply(200, "expired");
    if (!token) return isLogin ? Forbidden() : LoginNeeded();
    if (!signature->IsMadeWith(consumer->second, token->Secret) ||
        signature->Value("xoauth_requestor_id") != std::to_string(token->UserId))
        return Forbidden();

    // For a closed account, only another request to close it is answered.
    const bool isGone = token->Kind == TokenKind::MovedAway ||
                        (m_accounts.IsClosed(token->UserId) && function != "requestAccountDeletion");
    if (isGone) return isLogin ? UnknownAccount() : LoginNeeded();
    if (m_accounts.IsForPendingMove(*token)) FinishMove(token->UserId);

    if (category == "auth") return AnswerLogin(function, *token);
    const bool maySign =
        token->Kind == TokenKind::Access || (token->Kind == TokenKind::Moving && function == "finalize");
    if (!maySign || m_accounts.IsExpired(*token)) return LoginNeeded();

    const Category::Function* endpoint = Category::Find(category, function);
    if (endpoint) return AnswerPlayer(*endpoint, *form, *token, signature->Value("oauth_nonce"));
    Engine::Log::Warning("server: unknown call " + std::string(category) + "/" + std::string(function));
    return TextReply(404, "no such call");
}

void CallHandler::FinishMove(int64_t userId) {
    Transaction transaction(m_database);
    m_accounts.CompleteMove(userId);
    MovingCodes(m_database, m_clock).MarkUsed(userId);
    transaction.Commit();
}

HttpReply CallHandler::AnswerNewcomer(std::string_view category, std::string_view function) {
    if (category != "auth" || function != "getPhoneRequestToken") return Forbidden();
    Transaction transaction(m_database);
    Player player(m_database, m_accounts.Create());
    m_startingBelongings.Equip(player, m_clock.DateText(), m_options.StartsWithTutorial);
    m_neighbours.AddAsFriends(player, m_clock.DateText());
    player.Save();
    const Token token = m_accounts.Issue(player.Id(), TokenKind::Request);
    transaction.Commit();

    Json::Value reply;
    reply["userId"] = std::to_string(token.UserId);
    reply["token"] = token.Value;
    reply["secret"] = token.Secret;
    return JsonReply(reply);
}

HttpReply CallHandler::AnswerLogin(std::string_view function, const Token& token) {
    if (function == "verifySession") {
        const bool isValid = token.Kind == TokenKind::Access && !m_accounts.IsExpired(token);
        return TextReply(200, isValid ? "ok" : "expired");
    }
    if (function != "getPhoneAccessToken" || token.Kind != TokenKind::Request) return Forbidden();

    const Token access = m_accounts.Issue(token.UserId, TokenKind::Access);
    Json::Value reply;
    reply["token"] = access.Value;
    reply["secret"] = access.Secret;
    reply["expires"] = Json::Int64(access.Expires);
    reply["userToken"] = m_accounts.UserToken(token.UserId);
    return JsonReply(reply);
}

HttpReply CallHandler::AnswerPlayer(const Category::Function& function, const Fields& form,
                                    const Token& token, const std::string& nonce) {
    Transaction transaction(m_database); // undone on every return without Commit()
    Answers answers(m_database, token.UserId);
    if (const std::optional<std::string> known = answers.Find(nonce)) {
        Json::Value reply = ReadJson(*known);
        SetSystemDate(reply, m_clock); // the one in the stored reply may be hours old
        return JsonReply(reply);
    }

    const int64_t changesBefore = m_database.ChangeCount();
    Player player(m_database, token.UserId);
    Call call{.Parameters = form,
              .SignedWith = token,
              .Consumers = m_options.Consumers,
              .Player = player,
              .Accounts = m_accounts,
              .Database = m_database,
              .Master = m_master,
              .Clock = m_clock,
              .Raids = m_raids};
    try {
        if (function.Answer) function.Answer(call); // the others only send lists; see below
    } catch (const Refusal& refusal) {
        Json::Value reply;
        reply["status"] = static_cast<int>(refusal.Reason);
        return JsonReply(reply);
    }
    player.Save();

    Json::Value& reply = call.Reply;
    if (!reply.isMember("status")) reply["status"] = static_cast<int>(Status::Success);
    for (const std::string& name : function.Sends) reply[name] = player.Read(name);
    for (const std::string& name : player.Unsent()) reply[name] = player.Read(name);
    SetSystemDate(reply, m_clock);
    HttpReply answer = JsonReply(reply);
    // Calls that changed nothing can simply run again, so their replies aren't kept.
    if (m_database.ChangeCount() != changesBefore) answers.Keep(nonce, answer.Body);
    transaction.Commit();
    return answer;
}

} // namespace Server
