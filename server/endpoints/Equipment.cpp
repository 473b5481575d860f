#include "server/calls/Category.h"

namespace Server {

namespace {

const Category equipment{
    "equipment", {{"getUserData", nullptr, {"equipments", "equipmentRecipes", "creatingEquipments"}}}};

} // namespace

} // namespace Server
