#pragma once

#include "framework/entity/ObjectCollection.h"

#include <functional>

namespace Core {

// A thing that has a level.
struct OwnedLevelComponent : UserOwnedComponent {
    using UserOwnedComponent::UserOwnedComponent;
    int32_t level = 0;
};

// Raises things to their next level. What they are like there is told by the factory, which may know none.
class LevelComponentManager {
public:
    using Thing = Engine::Ptr<OwnedLevelComponent>;
    using Factory = std::function<Thing(const OwnedLevelComponent& thing, int32_t level)>;

    LevelComponentManager(Factory componentFactory, ObjectCollection& componentStorage)
        : componentFactory(std::move(componentFactory)), componentStorage(componentStorage) {}

    Thing GetNextLevelUserObject(const OwnedLevelComponent& thing) const {
        return componentFactory(thing, thing.level + 1);
    }
    void UpgradeNextLevel(const OwnedLevelComponent& thing) {
        if (const Thing next = GetNextLevelUserObject(thing)) componentStorage.Modify(next);
    }

private:
    Factory componentFactory;
    ObjectCollection& componentStorage;
};

} // namespace Core
