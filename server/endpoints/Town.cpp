#include "server/calls/Category.h"

namespace Server {

namespace {

const Category town{"town", {{"getUserData", nullptr, {"town", "facilities", "townUnits"}}}};

} // namespace

} // namespace Server
