#include "server/calls/Category.h"

namespace Server {

namespace {

const Category adventure{"adventure", {{"getUserData", nullptr, {"additionalAdventures"}}}};

} // namespace

} // namespace Server
