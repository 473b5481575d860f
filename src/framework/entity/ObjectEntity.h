#pragma once

#include "engine/data/Json.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace Core {

// A thing that a player owns, as a set of loose attributes in the way in which replies bring them. What is
// missing reads as 0, false or empty. Nothing in the game is built on these entities yet.
class ObjectEntity {
public:
    using Json = Engine::Json;
    using Attributes = std::map<std::string, Json, std::less<>>;

    ObjectEntity() : data(std::make_shared<Attributes>()) {}
    explicit ObjectEntity(Attributes attributes)
        : data(std::make_shared<Attributes>(std::move(attributes))) {}
    // Shares them with whoever else has them.
    explicit ObjectEntity(std::shared_ptr<Attributes> attributes) : data(std::move(attributes)) {}
    ObjectEntity(const ObjectEntity& other) : ObjectEntity(*other.data) {}
    ObjectEntity& operator=(const ObjectEntity& other);
    virtual ~ObjectEntity() = default;

    Json Get(std::string_view key) const;
    int32_t GetInt(std::string_view key) const { return Get(key).ToInt(); }
    int64_t GetLong(std::string_view key) const { return Get(key).ToLong(); }
    bool GetBoolean(std::string_view key) const { return GetInt(key) > 0; }
    double GetDouble(std::string_view key) const { return Get(key).Number(); }
    std::string GetString(std::string_view key) const { return std::string(Get(key).Text()); }
    bool ContainsKey(std::string_view key) const { return data->contains(key); }
    const Attributes& ToDictionary() const { return *data; }

    void Set(const std::string& key, Json value) { (*data)[key] = std::move(value); }
    void Remove(const std::string& key) { data->erase(key); }
    void Modify(const Attributes& changes); // the others stay as they are

    // What the other lacks or has otherwise.
    virtual Attributes Diff(const ObjectEntity& other) const;
    bool IsDifferent(const ObjectEntity& other, std::string_view key) const;

private:
    std::shared_ptr<Attributes> data;
};

// One of a kind that the master data describes, with a code of its own that copies keep.
class UserObjectEntity : public ObjectEntity {
public:
    static constexpr char KEY_USER_CD[] = "userCd";
    static constexpr char KEY_ID[] = "user_masterId";
    static constexpr char KEY_OBJECT_CD[] = "objectCd";

    UserObjectEntity(const std::string& userCd, int32_t id);
    explicit UserObjectEntity(Attributes attributes);

    std::string userCd() const { return GetString(KEY_USER_CD); }
    int32_t id() const { return GetInt(KEY_ID); }
    std::string objectCd() const { return GetString(KEY_OBJECT_CD); }

    // With the id and the code, so that the change can be told apart from others.
    Attributes Diff(const ObjectEntity& other) const override;

private:
    void CreateObjectCode();
};

} // namespace Core
