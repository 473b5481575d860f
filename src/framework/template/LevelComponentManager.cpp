#include "framework/template/LevelComponentManager.h"

namespace Core {

LevelComponentManager::Thing
LevelComponentManager::GetNextLevelUserObject(const std::string& objectCd) const {
    return GetNextLevelUserObject(componentStorage.Get<ILevelComponent>(objectCd));
}

LevelComponentManager::Thing LevelComponentManager::GetNextLevelUserObject(const Thing& obj) const {
    return obj ? componentFactory.UpdateUserObjectGivenLevel(*obj, obj->level + 1) : nullptr;
}

void LevelComponentManager::UpgradeNextLevel(const Thing& obj) {
    const auto asOwned = [](const Thing& thing) {
        return ObjectCollection::Thing(std::dynamic_pointer_cast<UserOwnedComponent>(thing.Shared()));
    };
    if (!asOwned(obj)) return;
    if (const ObjectCollection::Thing next = asOwned(GetNextLevelUserObject(obj)))
        componentStorage.Modify(next);
}

} // namespace Core
