#include "framework/entity/ObjectEntity.h"

#include "framework/Date.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>

namespace Core {
namespace {

std::string GetSHA256Hash(const std::string& text, const std::string& key) {
    unsigned char digest[32];
    unsigned int length = sizeof digest;
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()),
         reinterpret_cast<const unsigned char*>(text.data()), text.size(), digest, &length);
    std::string digits;
    for (const unsigned char byte : digest)
        for (const int half : {byte >> 4, byte & 15}) digits += "0123456789abcdef"[half];
    return digits;
}

} // namespace

ObjectEntity& ObjectEntity::operator=(const ObjectEntity& other) {
    *data = Attributes(*other.data);
    return *this;
}

Engine::Json ObjectEntity::Get(std::string_view key) const {
    const auto found = data->find(key);
    return found == data->end() ? Json() : found->second;
}

void ObjectEntity::Modify(const Attributes& changes) {
    for (const auto& [key, value] : changes) (*data)[key] = value;
}

ObjectEntity::Attributes ObjectEntity::Diff(const ObjectEntity& other) const {
    Attributes changes;
    for (const auto& [key, value] : *data)
        if (IsDifferent(other, key)) changes[key] = value;
    return changes;
}

bool ObjectEntity::IsDifferent(const ObjectEntity& other, std::string_view key) const {
    if (ContainsKey(key) != other.ContainsKey(key)) return true;
    const Json mine = Get(key), theirs = other.Get(key);
    return mine.GetKind() != theirs.GetKind() || mine.ToText() != theirs.ToText();
}

UserObjectEntity::UserObjectEntity(const std::string& userCd, int32_t id) {
    Set(KEY_USER_CD, userCd);
    Set(KEY_ID, id);
    CreateObjectCode();
}

UserObjectEntity::UserObjectEntity(Attributes attributes) : ObjectEntity(std::move(attributes)) {
    CreateObjectCode();
}

void UserObjectEntity::CreateObjectCode() {
    if (Get(KEY_OBJECT_CD).GetKind() == Json::Kind::Text) return;
    Set(KEY_OBJECT_CD, GetSHA256Hash(std::to_string(Date::Now().Ticks()), userCd() + std::to_string(id())));
}

ObjectEntity::Attributes UserObjectEntity::Diff(const ObjectEntity& other) const {
    Attributes changes = ObjectEntity::Diff(other);
    if (changes.empty()) return changes;
    changes[KEY_ID] = id();
    changes[KEY_OBJECT_CD] = objectCd();
    return changes;
}

} // namespace Core
