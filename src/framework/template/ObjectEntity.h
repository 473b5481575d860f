#pragma once

#include "engine/data/Json.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Core {

// A game object as a set of attributes, as replies contain them. Missing attributes are read as 0, false or
// empty. The game does not use these entities yet.
class ObjectEntity {
public:
    // Nothing, a number, a text, or a list or dictionary from a reply. Values of different types are never
    // equal, and lists and dictionaries are equal only if they are the same object.
    using Value = std::variant<std::monostate, int32_t, int64_t, double, std::string,
                               std::shared_ptr<const Engine::Json>>;
    using Attributes = std::map<std::string, Value, std::less<>>;

    ObjectEntity() : data(std::make_shared<Attributes>()) {}
    explicit ObjectEntity(Attributes dic) : data(std::make_shared<Attributes>(std::move(dic))) {}
    explicit ObjectEntity(const Engine::Json& reply);
    // Shares the attributes instead of copying them.
    explicit ObjectEntity(std::shared_ptr<Attributes> dic) : data(std::move(dic)) {}
    ObjectEntity(const ObjectEntity& src) : ObjectEntity(*src.data) {}
    ObjectEntity& operator=(const ObjectEntity& src) {
        Copy(src.ToDictionary());
        return *this;
    }
    virtual ~ObjectEntity() = default;

    bool GetBoolean(std::string_view key) const { return GetInt(key) > 0; }
    int32_t GetInt(std::string_view key) const;
    int64_t GetLong(std::string_view key) const;
    double GetDouble(std::string_view key) const; // another kind of value throws std::bad_variant_access
    float GetFloat(std::string_view key) const { return static_cast<float>(GetDouble(key)); }
    std::string GetString(std::string_view key) const { return Get<std::string>(key); }
    // Returns the list's elements of that kind.
    std::vector<Engine::Json> GetArray(std::string_view key, Engine::Json::Kind kind) const;
    template <class T> T Get(std::string_view key) const {
        const Value* value = Find(key);
        const T* fitting = value ? std::get_if<T>(value) : nullptr;
        return fitting ? *fitting : T();
    }

    void Set(std::string_view key, Value val) { data->insert_or_assign(std::string(key), std::move(val)); }
    void SetBoolean(std::string_view key, bool val) { Set(key, val ? 1 : 0); }
    void Remove(std::string_view key);
    bool ContainsKey(std::string_view key) const { return Find(key); }
    const Attributes& ToDictionary() const { return *data; }

    void Copy(Attributes dic) { *data = std::move(dic); } // replaces all attributes
    void Modify(const Attributes& dic);                   // keeps all other attributes

    // Returns the attributes that obj lacks or that have another value there.
    virtual Attributes Diff(const ObjectEntity& obj) const;
    bool IsDifferent(const ObjectEntity& obj, std::string_view key) const;

private:
    const Value* Find(std::string_view key) const;

    std::shared_ptr<Attributes> data;
};

// An entity that belongs to a player.
class UserEntity : public ObjectEntity {
public:
    static constexpr char KEY_USER_CD[] = "userCd";

    using ObjectEntity::ObjectEntity;
    explicit UserEntity(const std::string& userCd) { SetUserCd(userCd); }

    std::string userCd() const { return GetString(KEY_USER_CD); }
    void SetUserCd(const std::string& userCd) { Set(KEY_USER_CD, userCd); }

    Attributes Diff(const ObjectEntity& obj) const override; // adds the owner's code if anything differs
};

// One object of a kind that the master data describes. It has a code of its own, which copies keep.
class UserObjectEntity : public UserEntity {
public:
    static constexpr char KEY_ID[] = "user_masterId";
    static constexpr char KEY_OBJECT_CD[] = "objectCd";

    UserObjectEntity(const std::string& userCd, int32_t id);
    explicit UserObjectEntity(Attributes dic);

    int32_t id() const { return GetInt(KEY_ID); }
    std::string objectCd() const { return GetString(KEY_OBJECT_CD); }

    Attributes Diff(const ObjectEntity& obj) const override; // adds id and object code if anything differs

private:
    void CreateObjectCode();
};

} // namespace Core
