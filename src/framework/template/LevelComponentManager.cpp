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
    // The collection holds only objects that a player owns.
    const auto asOwned = [](const ObjectPtr& object) {
        return ObjectCollection::ObjectPtr(std::dynamic_pointer_cast<UserOwnedComponent>(object.Shared()));
    };
    if (!asOwned(obj)) return;
    if (const ObjectCollection::ObjectPtr next = asOwned(GetNextLevelUserObject(obj)))
        componentStorage.Modify(next);
}

} // namespace Core
