#include "server/calls/Category.h"

namespace Server {

namespace {

const Category present{"present", {{"getUserData", nullptr, {"presents"}}}};

} // namespace

} // namespace Server
