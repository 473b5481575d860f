#include "server/accounts/MovingCodes.h"
#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

// Between two phones, and between a phone and the platform's own edition, where this server plays both.
struct Road {
    const char* Kind;
    Status NotFound;
    Status SamePlayer;
};
constexpr Road Transfer{"transfer", Status::NotFoundAccountTransferUser, Status::SameAccountTransferUser};
constexpr Road Integration{"integration", Status::AccountIntegrateNotFound, Status::SameAccountIntegrateUser};

constexpr size_t ShortestPassword = 8;

// On the old device: a new code, or with an empty password the one that still holds.
template <const Road& road> void Prepare(Call& call) {
    MovingCodes codes(call.Database, call.Clock);
    const std::string& password = call.Text("password");
    if (!password.empty() && password.size() < ShortestPassword) throw Refusal(Status::InvalidParameter);
    const MovingCode code = password.empty() ? codes.Current(road.Kind, call.Player.Id())
                                             : codes.Issue(road.Kind, call.Player.Id(), password);
    call.Reply["id"] = code.Code;
    call.Reply["expires"] = Json::Int64(code.Expires);
    call.Reply["isUsed"] = 0; // one that was used is no longer told
}

template <const Road& road> int64_t FindOwner(Call& call) {
    const std::optional<int64_t> owner =
        MovingCodes(call.Database, call.Clock).Open(road.Kind, call.Text("id"), call.Text("password"));
    if (!owner || call.Accounts.IsClosed(*owner)) throw Refusal(road.NotFound);
    if (*owner == call.Player.Id()) throw Refusal(road.SamePlayer);
    return *owner;
}

// On the new device: whose account would come.
template <const Road& road> void Preview(Call& call) {
    Player owner(call.Database, FindOwner<road>(call));
    call.Reply["userName"] = owner.Read("user")["userName"];
    call.Reply["level"] = owner.Read("user")["level"];
}

// The new device may speak for the account from here on, but only to finish the move.
template <const Road& road> void Execute(Call& call) {
    const Token moving = call.Accounts.Issue(FindOwner<road>(call), TokenKind::Moving);
    call.Reply["userId"] = std::to_string(moving.UserId);
    call.Reply["accessToken"] = moving.Value;
    call.Reply["accessSecret"] = moving.Secret;
}

// From the first use of these tokens on the account belongs to the new device alone. Should they get lost on
// their way, the old device still has it, and the code still holds.
template <const Road& road> void Finalize(Call& call) {
    if (call.SignedWith.Kind != TokenKind::Moving) throw Refusal(Status::NotMatchCondition);
    const int64_t userId = call.Player.Id();
    const Token request = call.Accounts.Issue(userId, TokenKind::Request);
    const Token access = call.Accounts.Issue(userId, TokenKind::Access);
    call.Accounts.Await(request, access);
    call.Reply["userId"] = std::to_string(userId);
    call.Reply["token"] = request.Value;
    call.Reply["secret"] = request.Secret;
    call.Reply["accessToken"] = access.Value;
    call.Reply["accessSecret"] = access.Secret;
    call.Reply["expires"] = Json::Int64(access.Expires);
    call.Reply["userToken"] = call.Accounts.UserToken(userId);
}

const Category transfer{"accountTransfer/phoneToPhone",
                        {{"prepare", Prepare<Transfer>},
                         {"preview", Preview<Transfer>},
                         {"execute", Execute<Transfer>},
                         {"finalize", Finalize<Transfer>}}};
const Category toPlatform{"accountIntegrate/phoneToLumex", {{"prepare", Prepare<Integration>}}};
const Category fromPlatform{"accountIntegrate/lumexToPhone",
                            {{"preview", Preview<Integration>},
                             {"execute", Execute<Integration>},
                             {"finalize", Finalize<Integration>}}};

} // namespace

} // namespace Server
