#include "engine/stage/ComponentType.h"

#include "engine/Log.h"
#include "engine/stage/Component.h"

namespace Engine {
namespace {

std::vector<const ComponentType*>& Types() {
    static std::vector<const ComponentType*> types;
    return types;
}

bool IsNameOrItsEnd(std::string_view whole, std::string_view name) {
    if (!whole.ends_with(name)) return false;
    const std::string_view before = whole.substr(0, whole.size() - name.size());
    return before.empty() || before.ends_with("::");
}

} // namespace

ComponentType::ComponentType(std::string_view name, const ComponentType* base, std::span<const Field> members,
                             uint8_t hooks, Component* (*make)())
    : Name(name), Base(base), Members(members), Hooks(hooks), Make(make) {
    Types().push_back(this);
}

const ComponentType* ComponentType::Find(std::string_view name) {
    name = name.substr(0, name.find(' ')); // "Image 2" is a second component of that class
    const ComponentType* found = nullptr;
    for (const ComponentType* type : Types()) {
        if (type->Name == name) return type;
        if (!IsNameOrItsEnd(type->Name, name)) continue;
        if (found) {
            Log::Error("component " + std::string(name) + " is ambiguous: " + std::string(found->Name) +
                       " or " + std::string(type->Name));
            return nullptr;
        }
        found = type;
    }
    return found;
}

std::span<const ComponentType* const> ComponentType::All() {
    return Types();
}

const Field* ComponentType::FindMember(std::string_view name) const {
    for (const ComponentType* type = this; type; type = type->Base)
        for (const Field& member : type->Members)
            if (member.Key == name) return &member;
    return nullptr;
}

} // namespace Engine
