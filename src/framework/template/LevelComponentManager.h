#pragma once

// The game does not use this file yet.

#include "framework/template/ObjectCollection.h"

namespace Core {

// An object that has a level.
struct ILevelComponent {
    virtual ~ILevelComponent() = default;
    int32_t level = 0, levelMax = 0, firstLevelMax = 0;
};

// Creates objects at a given level. Returns null if there is no such level.
struct ILevelComponentFactory {
    using ObjectPtr = Engine::Ptr<ILevelComponent>;

    virtual ~ILevelComponentFactory() = default;
    virtual ObjectPtr CreateUserObjectGivenLevel(const std::string& userCd, int32_t id, int32_t level) = 0;
    virtual ObjectPtr UpdateUserObjectGivenLevel(const ILevelComponent& obj, int32_t level) = 0;
};

// Raises a player's objects to their next level.
class LevelComponentManager {
public:
    using ObjectPtr = ILevelComponentFactory::ObjectPtr;

    LevelComponentManager(ILevelComponentFactory& factory, ObjectCollection& storage)
        : componentFactory(factory), componentStorage(storage) {}

    ObjectPtr GetNextLevelUserObject(const std::string& objectCd) const;
    ObjectPtr GetNextLevelUserObject(const ObjectPtr& obj) const;
    void UpgradeNextLevel(const ObjectPtr& obj);

private:
    ILevelComponentFactory& componentFactory;
    ObjectCollection& componentStorage;
};

// The experience needed for a level.
class LevelExpModel : public ObjectEntity {
public:
    static constexpr char KEY_LEVEL[] = "level";
    static constexpr char KEY_NEXT_LEVEL_EXP[] = "nextLevelExp";
    static constexpr char KEY_TOTAL_EXP[] = "totalExp";

    explicit LevelExpModel(Attributes dic) : ObjectEntity(std::move(dic)) {}

    int32_t level() const { return GetInt(KEY_LEVEL); }
    int32_t nextLevelExp() const { return GetInt(KEY_NEXT_LEVEL_EXP); }
    int32_t totalExp() const { return GetInt(KEY_TOTAL_EXP); }
};

} // namespace Core
