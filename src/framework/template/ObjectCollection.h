#pragma once

// The game does not use this file yet.

#include "engine/Ptr.h"
#include "framework/template/ObjectEntity.h"

#include <functional>
#include <map>
#include <string>
#include <type_traits>
#include <vector>

namespace Core {

// An object that a player owns, with its count.
struct UserOwnedComponent {
    UserOwnedComponent() = default;
    explicit UserOwnedComponent(const UserObjectEntity& entity)
        : userCd(entity.userCd()), objectCd(entity.objectCd()) {}
    virtual ~UserOwnedComponent() = default;

    std::string userCd, objectCd;
    int32_t count = 0, countMax = 0;
};

// A player's objects of any class, by object code. A used-up object stays, with a count of 0.
class ObjectCollection {
public:
    using ObjectPtr = Engine::Ptr<UserOwnedComponent>;
    // Called for each object, with null if it is not a T.
    template <class T> using Condition = std::type_identity_t<std::function<bool(const Engine::Ptr<T>&)>>;

    virtual ~ObjectCollection() = default;

    size_t Count() const { return objDic.size(); }
    size_t NonZeroObjectCount() const;

    // Null if there is no such object, or if it is not a T.
    template <class T = UserOwnedComponent> Engine::Ptr<T> Get(const std::string& objectCd) const {
        const auto found = objDic.find(objectCd);
        return found == objDic.end() ? nullptr : As<T>(found->second);
    }
    template <class T = UserOwnedComponent> std::vector<Engine::Ptr<T>> ToArray() const {
        return Find<T>({});
    }
    template <class TRet = UserOwnedComponent, class TCond = TRet>
    std::vector<Engine::Ptr<TRet>> Find(const Condition<TCond>& cond) const {
        std::vector<Engine::Ptr<TRet>> found;
        for (const auto& [objectCd, object] : objDic) {
            const Engine::Ptr<TRet> result = As<TRet>(object);
            if (result && (!cond || cond(As<TCond>(object)))) found.push_back(result);
        }
        return found;
    }
    bool Contains(const std::string& objectCd) const { return objDic.contains(objectCd); }
    bool Contains(const ObjectPtr& obj) const { return obj && Contains(obj->objectCd); }
    template <class TCond = UserOwnedComponent> bool Contains(const Condition<TCond>& cond) const {
        return !Find<UserOwnedComponent, TCond>(cond).empty();
    }

    void Set(const std::vector<ObjectPtr>& items);
    void Add(const ObjectPtr& obj);    // adds to the count if it exists already
    void Modify(const ObjectPtr& obj); // replaces the object with the same code
    void IncreaseCount(const std::string& objectCd, int32_t n);
    virtual void Remove(const std::string& objectCd);
    void Clear() { objDic.clear(); }

protected:
    std::map<std::string, ObjectPtr> objDic;

private:
    template <class T> static Engine::Ptr<T> As(const ObjectPtr& object) {
        return std::dynamic_pointer_cast<T>(object.Shared());
    }
};

// A collection that removes objects when they are used up.
class RemovableObjectCollection : public ObjectCollection {
public:
    void Remove(const std::string& objectCd) override { objDic.erase(objectCd); }
};

} // namespace Core
