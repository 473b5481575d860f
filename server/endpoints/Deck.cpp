#include "server/calls/Category.h"

namespace Server {

namespace {

const Category deck{"deck", {{"getUserData", nullptr, {"decks"}}}};

} // namespace

} // namespace Server
