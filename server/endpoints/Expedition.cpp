#include "server/calls/Category.h"

namespace Server {

namespace {

const Category expedition{"expedition", {{"getUserData", nullptr, {"expeditions"}}}};

} // namespace

} // namespace Server
