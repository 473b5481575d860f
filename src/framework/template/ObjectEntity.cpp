#include "framework/template/ObjectEntity.h"

#include "framework/Date.h"
#include "framework/ObjectUtils.h"
#include "framework/template/HashUtils.h"

namespace Core {
namespace {

using Engine::Json;

ObjectEntity::Value FromJson(const Json& value) {
    switch (value.GetKind()) {
    case Json::Kind::Missing:
        return {};
    case Json::Kind::Flag:
        return value.Flag() ? 1 : 0;
    case Json::Kind::Integer:
        return value.ToLong();
    case Json::Kind::Number:
        return value.Number();
    case Json::Kind::Text:
        return std::string(value.Text());
    case Json::Kind::List:
    case Json::Kind::Dictionary:
        break;
    }
    return std::make_shared<const Json>(value);
}

Json ToJson(const ObjectEntity::Value* value) {
    if (!value) return {};
    return std::visit(
        [](const auto& held) -> Json {
            using Held = std::decay_t<decltype(held)>;
            if constexpr (std::is_same_v<Held, std::monostate>)
                return {};
            else if constexpr (std::is_same_v<Held, std::shared_ptr<const Json>>)
                return *held;
            else
                return held;
        },
        *value);
}

} // namespace

ObjectEntity::ObjectEntity(const Json& reply) : ObjectEntity() {
    for (const auto& [key, value] : reply.Members()) Set(key, FromJson(value));
}

const ObjectEntity::Value* ObjectEntity::Find(std::string_view key) const {
    const auto found = data->find(key);
    return found == data->end() ? nullptr : &found->second;
}

int32_t ObjectEntity::GetInt(std::string_view key) const {
    return ObjectUtils::ParseInt(ToJson(Find(key)));
}

int64_t ObjectEntity::GetLong(std::string_view key) const {
    return ObjectUtils::ParseLong(ToJson(Find(key)));
}

double ObjectEntity::GetDouble(std::string_view key) const {
    const Value* value = Find(key);
    return value ? std::get<double>(*value) : 0;
}

std::vector<Json> ObjectEntity::GetArray(std::string_view key, Json::Kind kind) const {
    return ObjectUtils::ParseList(ToJson(Find(key)), kind);
}

void ObjectEntity::Remove(std::string_view key) {
    if (const auto found = data->find(key); found != data->end()) data->erase(found);
}

void ObjectEntity::Modify(const Attributes& dic) {
    for (const auto& [key, value] : dic) Set(key, value);
}

ObjectEntity::Attributes ObjectEntity::Diff(const ObjectEntity& obj) const {
    Attributes changes;
    for (const auto& [key, value] : *data)
        if (IsDifferent(obj, key)) changes[key] = value;
    return changes;
}

bool ObjectEntity::IsDifferent(const ObjectEntity& obj, std::string_view key) const {
    const Value *mine = Find(key), *theirs = obj.Find(key);
    if (mine && theirs) return *mine != *theirs;
    return mine || theirs; // an attribute that only one of them has
}

ObjectEntity::Attributes UserEntity::Diff(const ObjectEntity& obj) const {
    Attributes changes = ObjectEntity::Diff(obj);
    if (!changes.empty()) changes[KEY_USER_CD] = userCd();
    return changes;
}

UserObjectEntity::UserObjectEntity(const std::string& userCd, int32_t id) : UserEntity(userCd) {
    Set(KEY_ID, id);
    CreateObjectCode();
}

UserObjectEntity::UserObjectEntity(Attributes dic) : UserEntity(std::move(dic)) {
    CreateObjectCode();
}

void UserObjectEntity::CreateObjectCode() {
    const auto code = ToDictionary().find(KEY_OBJECT_CD);
    const bool hasCode = code != ToDictionary().end() && std::holds_alternative<std::string>(code->second);
    if (hasCode) return;
    Set(KEY_OBJECT_CD,
        HashUtils::GetSHA256Hash(std::to_string(Date::Now().Ticks()), userCd() + std::to_string(id())));
}

ObjectEntity::Attributes UserObjectEntity::Diff(const ObjectEntity& obj) const {
    Attributes changes = ObjectEntity::Diff(obj);
    if (changes.empty()) return changes;
    changes[KEY_ID] = id();
    changes[KEY_OBJECT_CD] = objectCd();
    return changes;
}

} // namespace Core
