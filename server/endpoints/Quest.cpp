#include "server/calls/Category.h"

namespace Server {

namespace {

const Category quest{"quest", {{"getUserData", nullptr, {"quests"}}}};

} // namespace

} // namespace Server
