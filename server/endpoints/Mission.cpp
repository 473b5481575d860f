#include "server/calls/Category.h"

namespace Server {

namespace {

const Category mission{"mission", {{"getUserData", nullptr, {"missions"}}}};

} // namespace

} // namespace Server
