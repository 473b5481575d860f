#include "server/calls/Category.h"
#include "server/players/Pass.h"

namespace Server {

namespace {

const Category battlePass{"battlePass", {{"getBattlePassData", SendPass}, {"upgrade", UpgradePass}}};

} // namespace

} // namespace Server
