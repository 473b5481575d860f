#include "server/calls/Category.h"

namespace Server {

namespace {

const Category shop{"shop", {{"getUserData", nullptr, {"purchaseHistories", "exchangeHistories"}}}};

} // namespace

} // namespace Server
