#pragma once

// The game does not use this file yet.

#include "framework/ActionStatus.h"
#include "framework/Date.h"
#include "framework/template/ObjectEntity.h"

namespace Core {

enum class ActionType : int32_t { CREATE, UPGRADE, RECOVERY };

} // namespace Core

namespace Core::Component {

// Reads and writes an attribute of an entity as if it were a member.
template <class T> class Attribute {
public:
    Attribute(ObjectEntity& entity, const char* key, const T* initial = nullptr)
        : m_entity(entity), m_key(key), m_initial(initial) {}

    operator T() const {
        if (m_initial && !m_entity.ContainsKey(m_key)) Store(*m_initial);
        if constexpr (std::is_same_v<T, std::string>)
            return m_entity.GetString(m_key);
        else
            return static_cast<T>(m_entity.GetLong(m_key));
    }
    Attribute& operator=(const T& value) {
        Store(value);
        return *this;
    }
    Attribute& operator=(const Attribute& other) { return *this = static_cast<T>(other); }

private:
    void Store(const T& value) const {
        if constexpr (std::is_enum_v<T>)
            m_entity.Set(m_key, static_cast<int32_t>(value));
        else
            m_entity.Set(m_key, value);
    }

    ObjectEntity& m_entity;
    const char* m_key;
    const T* m_initial; // used if the entity lacks the attribute
};
using Key = const char*;
using Int = Attribute<int32_t>;
using Long = Attribute<int64_t>;
using Text = Attribute<std::string>;

// A component gives access to some attributes of an entity. Several may refer to the same entity.
class EntityComponent {
public:
    explicit EntityComponent(ObjectEntity& entity) : _entity(entity) {}
    EntityComponent(const EntityComponent&) = delete;

    ObjectEntity& GetObjectEntity() const { return _entity; }
    void Copy(const EntityComponent& src) { _entity = src._entity; } // all attributes, not only its own

protected:
    ObjectEntity& _entity;
};

struct PositionComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_POSITION_X = "position_x", KEY_POSITION_Y = "position_y";
    Int positionX{_entity, KEY_POSITION_X}, positionY{_entity, KEY_POSITION_Y};
};
struct ResourceCollectComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_AMOUNT = "amount", KEY_COLLECT_TICKS = "collect_ticks";
    Int amount{_entity, KEY_AMOUNT};
    Long collectTicks{_entity, KEY_COLLECT_TICKS};
};
struct ResourceComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_RESOURCE_TYPE = "resourceType", KEY_AMOUNT = "amount";
    Int resourceType{_entity, KEY_RESOURCE_TYPE}, amount{_entity, KEY_AMOUNT};
};
struct ResourceStorageComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_RESOURCE_TYPE = "resource_type", KEY_AMOUNT = "amount";
    Int resourceType{_entity, KEY_RESOURCE_TYPE}, amount{_entity, KEY_AMOUNT};
};

// In this and the next two components, the attribute starts at its maximum.
struct AttackableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_AP = "ap";
    int32_t apMax = 0;
    Int ap{_entity, KEY_AP, &apMax};
};
struct DefensibleComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_DP = "dp";
    int32_t dpMax = 0;
    Int dp{_entity, KEY_DP, &dpMax};
};
struct HealthComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_HP = "hp";
    int32_t hpMax = 0;
    Int hp{_entity, KEY_HP, &hpMax};
};

struct HealerComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_HEAL_HP = "heal_hp";
    Int healHp{_entity, KEY_HEAL_HP};
};
struct MovableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_SPEED = "speed";
    int32_t speedMax = 0, moveType = 0;
    Int speed{_entity, KEY_SPEED};
};
struct GrowableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_EXP = "exp", KEY_NEXT_LEVEL_EXP = "nextLevelExp";
    Int exp{_entity, KEY_EXP}, nextLevelExp{_entity, KEY_NEXT_LEVEL_EXP};
};
struct LevelComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_LEVEL = "level";
    Int level{_entity, KEY_LEVEL};
};
struct EvolvableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_EVO = "evo", KEY_EVO_MAX = "evo_max", KEY_EVOLVE_EXP = "evolve_exp";
    Int evo{_entity, KEY_EVO}, evoMax{_entity, KEY_EVO_MAX}, evolveExp{_entity, KEY_EVOLVE_EXP};
};
struct MaterialComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_GROWTH_EXP = "growth_exp";
    Int growthExp{_entity, KEY_GROWTH_EXP};
};
struct ClassifiableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_KIND = "kind";
    Int kind{_entity, KEY_KIND};
};
struct UpgradableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_UPGRADE_TIME = "upgrade_time";
    Int upgradeTime{_entity, KEY_UPGRADE_TIME};
};
struct CreatableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    static constexpr Key KEY_CREATE_TIME = "create_time", KEY_NEED_RESOURCE_TYPE = "need_resource_type",
                         KEY_NEED_RESOURCE_AMOUNT = "need_resource_amount", KEY_CREATE_EXP = "create_exp",
                         KEY_CREATOR = "creator";
    Int createTime{_entity, KEY_CREATE_TIME}, needResourceType{_entity, KEY_NEED_RESOURCE_TYPE},
        needResourceAmount{_entity, KEY_NEED_RESOURCE_AMOUNT}, createExp{_entity, KEY_CREATE_EXP};
    Text creator{_entity, KEY_CREATOR};
};

// An action that takes time. Converts the entity's times from seconds to ticks. If it has neither times nor a
// status, the action counts as completed.
struct ActionProgressComponent : EntityComponent {
    static constexpr Key KEY_COMPLETE_COUNT = "completeCount", KEY_REMAIN_COUNT = "remainCount",
                         KEY_REMAIN_TICKS = "remainTicks", KEY_PASSED_TICKS = "passedTicks",
                         KEY_ACTION_TYPE = "actionType", KEY_ACTION_STATUS = "actionStatus",
                         KEY_ACTION_START_DATE = "actionStartDate", KEY_REMAIN_TIME = "remainTime",
                         KEY_PASSED_TIME = "passedTime";

    explicit ActionProgressComponent(ObjectEntity& entity);

    Int completeCount{_entity, KEY_COMPLETE_COUNT}, remainCount{_entity, KEY_REMAIN_COUNT};
    Long remainTicks{_entity, KEY_REMAIN_TICKS}, passedTicks{_entity, KEY_PASSED_TICKS};
    Attribute<ActionType> actionType{_entity, KEY_ACTION_TYPE};
    Attribute<ActionStatus> actionStatus{_entity, KEY_ACTION_STATUS};

    const Date::Optional& actionStartDate() const { return _startDate; }
    void SetActionStartDate(const Date& date);

private:
    Date::Optional _startDate;
};

} // namespace Core::Component
