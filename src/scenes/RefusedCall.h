#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace Gui {

// After a call that the server has refused: the loading window closes, the player hears why, and the button
// leads on.
//
//     TellRefusal(status, {{Status::VoteAggregating, MessageConstants::ErrMsg_VoteAggregating},
//                          {Status::VotePlaceExpired, MessageConstants::ErrMsg_VotePlaceExpired,
//                           [] { VoteContext::Return(); }}});
struct Refusal {
    int32_t Status;
    std::string Message;
    std::function<void()> Then = {}; // in place of what happens after all others
};

// A status that isn't listed reads as trouble with the connection.
void TellRefusal(int32_t status, const std::vector<Refusal>& refusals, std::function<void()> then = {});

} // namespace Gui
