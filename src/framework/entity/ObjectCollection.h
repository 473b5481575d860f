#pragma once

#include "engine/Ptr.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace Core {

// So many of one thing that a player owns.
struct UserOwnedComponent {
    UserOwnedComponent(std::string userCd, std::string objectCd, int32_t count)
        : userCd(std::move(userCd)), objectCd(std::move(objectCd)), count(count) {}
    virtual ~UserOwnedComponent() = default;

    std::string userCd, objectCd;
    int32_t count = 0, countMax = 0;
};

// What a player owns, by its code. Things that are used up stay with a count of 0, or go: as the collection
// was made.
class ObjectCollection {
public:
    using Thing = Engine::Ptr<UserOwnedComponent>;
    using Condition = std::function<bool(const UserOwnedComponent&)>;

    explicit ObjectCollection(bool isRemovable = false) : m_isRemovable(isRemovable) {}

    size_t Count() const { return objDic.size(); }
    size_t NonZeroObjectCount() const;
    Thing Get(const std::string& objectCd) const; // empty when it is not here
    bool Contains(const std::string& objectCd) const { return objDic.contains(objectCd); }
    std::vector<Thing> Find(const Condition& condition = {}) const; // all without a condition

    void Set(const std::vector<Thing>& things);
    void Add(const Thing& thing);    // one that is here already only counts more
    void Modify(const Thing& thing); // takes the place of the one with its code
    void IncreaseCount(const std::string& objectCd, int32_t count);
    void Remove(const std::string& objectCd);
    void Clear() { objDic.clear(); }

private:
    std::map<std::string, Thing> objDic;
    bool m_isRemovable;
};

} // namespace Core
