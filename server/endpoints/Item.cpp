#include "server/calls/Category.h"

namespace Server {

namespace {

const Category item{"item", {{"getUserData", nullptr, {"items", "equipSkillItems"}}}};

} // namespace

} // namespace Server
