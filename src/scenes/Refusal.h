#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace Gui {

// ShowRefusal handles a request that the server has refused: it closes the loading window, tells the player
// why, and runs `then` when the player closes the message.
//
//     ShowRefusal(status, {{Status::VoteAggregating, MessageConstants::ErrMsg_VoteAggregating},
//                          {Status::VotePlaceExpired, MessageConstants::ErrMsg_VotePlaceExpired,
//                           [] { VoteContext::Return(); }}});
struct Refusal {
    int32_t Status;
    std::string Message;
    std::function<void()> Then = {}; // replaces the `then` of ShowRefusal
};

// Statuses that aren't listed are shown as a connection error.
void ShowRefusal(int32_t status, const std::vector<Refusal>& refusals, std::function<void()> then = {});

} // namespace Gui
