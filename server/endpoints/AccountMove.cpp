#include "server/accounts/MovingCodes.h"
#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

// The ways to move an account: between two phones, or between a phone and the platform's own edition of the
// game. This server plays both sides. The endpoints are templates, because a Category takes plain functions.
struct MoveKind {
    const char* Kind;
    Status NotFound;
    Status SamePlayer;
};
constexpr MoveKind Transfer{"transfer", Status::NotFoundAccountTransferUser, Status::SameAccountTransferUser};
constexpr MoveKind Integration{"integration", Status::AccountIntegrateNotFound,
                               Status::SameAccountIntegrateUser};

constexpr size_t ShortestPassword = 8;

// On the old device: issues a new code or, if the password is empty, returns the current one.
template <const MoveKind& moveKind> void Prepare(Call& call) {
    MovingCodes codes(call.Database, call.Clock);
    const std::string& password = call.Text("password");
    if (!password.empty() && password.size() < ShortestPassword) throw Refusal(Status::InvalidParameter);
    const MovingCode code = password.empty() ? codes.Current(moveKind.Kind, call.Player.Id())
                                             : codes.Issue(moveKind.Kind, call.Player.Id(), password);
    call.Reply["id"] = code.Code;
    call.Reply["expires"] = Json::Int64(code.Expires);
    call.Reply["isUsed"] = 0; // used codes are never returned
}

template <const MoveKind& moveKind> int64_t FindOwner(Call& call) {
    const std::optional<int64_t> owner =
        MovingCodes(call.Database, call.Clock).Open(moveKind.Kind, call.Text("id"), call.Text("password"));
    if (!owner || call.Accounts.IsClosed(*owner)) throw Refusal(moveKind.NotFound);
    if (*owner == call.Player.Id()) throw Refusal(moveKind.SamePlayer);
    return *owner;
}

// On the new device: shows whose account would be moved.
template <const MoveKind& moveKind> void Preview(Call& call) {
    Player owner(call.Database, FindOwner<moveKind>(call));
    call.Reply["userName"] = owner.Read("user")["userName"];
    call.Reply["level"] = owner.Read("user")["level"];
}

// Gives the new device a token that is good only for finishing the move.
template <const MoveKind& moveKind> void Execute(Call& call) {
    const Token moving = call.Accounts.Issue(FindOwner<moveKind>(call), TokenKind::Moving);
    call.Reply["userId"] = std::to_string(moving.UserId);
    call.Reply["accessToken"] = moving.Value;
    call.Reply["accessSecret"] = moving.Secret;
}

// The account belongs to the new device alone once these tokens are first used. If they get lost on the way,
// the old device keeps the account, and the code stays valid.
template <const MoveKind& moveKind> void Finalize(Call& call) {
    if (call.SignedWith.Kind != TokenKind::Moving) throw Refusal(Status::NotMatchCondition);
    const int64_t userId = call.Player.Id();
    const Token request = call.Accounts.Issue(userId, TokenKind::Request);
    const Token access = call.Accounts.Issue(userId, TokenKind::Access);
    call.Accounts.BeginMove(request, access);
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
