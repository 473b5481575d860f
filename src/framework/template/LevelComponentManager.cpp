#include "framework/template/LevelComponentManager.h"

namespace Core {

LevelComponentManager::ObjectPtr
LevelComponentManager::GetNextLevelUserObject(const std::string& objectCd) const {
    return GetNextLevelUserObject(componentStorage.Get<ILevelComponent>(objectCd));
}

LevelComponentManager::ObjectPtr LevelComponentManager::GetNextLevelUserObject(const ObjectPtr& obj) const {
    return obj ? componentFactory.UpdateUserObjectGivenLevel(*obj, obj->level + 1) : nullptr;
}

void LevelComponentManager::UpgradeNextLevel(const ObjectPtr& obj) {
    const auto asOwned = [](const ObjectPtr& thing) {
        return ObjectCollection::ObjectPtr(std::dynamic_pointer_cast<UserOwnedComponent>(thing.Shared()));
    };
    if (!asOwned(obj)) return;
    if (const ObjectCollection::ObjectPtr next = asOwned(GetNextLevelUserObject(obj)))
        componentStorage.Modify(next);
}

} // namespace Core
