#pragma once

#include "framework/ActionStatus.h"
#include "framework/Date.h"
#include "framework/entity/ObjectEntity.h"

namespace Core::Component {

// An attribute of an entity as a member: read and written in place.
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
    const T* m_initial; // taken while the entity has none
};
using Int = Attribute<int32_t>;
using Long = Attribute<int64_t>;
using Text = Attribute<std::string>;

// A component names some attributes of an entity; several may look at the same one.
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
    Int positionX{_entity, "position_x"}, positionY{_entity, "position_y"};
};
struct ResourceCollectComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int amount{_entity, "amount"};
    Long collectTicks{_entity, "collect_ticks"};
};
struct ResourceComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int resourceType{_entity, "resourceType"}, amount{_entity, "amount"};
};
struct ResourceStorageComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int resourceType{_entity, "resource_type"}, amount{_entity, "amount"};
};

// These begin at their most.
struct AttackableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    int32_t apMax = 0;
    Int ap{_entity, "ap", &apMax};
};
struct DefensibleComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    int32_t dpMax = 0;
    Int dp{_entity, "dp", &dpMax};
};
struct HealthComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    int32_t hpMax = 0;
    Int hp{_entity, "hp", &hpMax};
};

struct HealerComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int healHp{_entity, "heal_hp"};
};
struct MovableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    int32_t speedMax = 0, moveType = 0;
    Int speed{_entity, "speed"};
};
struct GrowableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int exp{_entity, "exp"}, nextLevelExp{_entity, "nextLevelExp"};
};
struct LevelComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int level{_entity, "level"};
};
struct EvolvableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int evo{_entity, "evo"}, evoMax{_entity, "evo_max"}, evolveExp{_entity, "evolve_exp"};
};
struct MaterialComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int growthExp{_entity, "growth_exp"};
};
struct ClassifiableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int kind{_entity, "kind"};
};
struct UpgradableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int upgradeTime{_entity, "upgrade_time"};
};
struct CreatableComponent : EntityComponent {
    using EntityComponent::EntityComponent;
    Int createTime{_entity, "create_time"}, needResourceType{_entity, "need_resource_type"},
        needResourceAmount{_entity, "need_resource_amount"}, createExp{_entity, "create_exp"};
    Text creator{_entity, "creator"};
};

enum class ActionType : int32_t { CREATE, UPGRADE, RECOVERY };

// Something that takes its time. Times in seconds become ticks, and one without any is completed.
struct ActionProgressComponent : EntityComponent {
    explicit ActionProgressComponent(ObjectEntity& entity);

    Int completeCount{_entity, "completeCount"}, remainCount{_entity, "remainCount"};
    Long remainTicks{_entity, "remainTicks"}, passedTicks{_entity, "passedTicks"};
    Attribute<ActionType> actionType{_entity, "actionType"};
    Attribute<ActionStatus> actionStatus{_entity, "actionStatus"};

    const Date::Optional& actionStartDate() const { return _startDate; }
    void SetActionStartDate(const Date& date);

private:
    Date::Optional _startDate;
};

} // namespace Core::Component
