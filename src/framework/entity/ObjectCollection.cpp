#include "framework/entity/ObjectCollection.h"

#include "engine/Log.h"

namespace Core {

size_t ObjectCollection::NonZeroObjectCount() const {
    return Find([](const UserOwnedComponent& thing) { return thing.count > 0; }).size();
}

ObjectCollection::Thing ObjectCollection::Get(const std::string& objectCd) const {
    const auto found = objDic.find(objectCd);
    return found == objDic.end() ? nullptr : found->second;
}

std::vector<ObjectCollection::Thing> ObjectCollection::Find(const Condition& condition) const {
    std::vector<Thing> found;
    for (const auto& entry : objDic)
        if (!condition || condition(*entry.second)) found.push_back(entry.second);
    return found;
}

void ObjectCollection::Set(const std::vector<Thing>& things) {
    Clear();
    for (const Thing& thing : things) Add(thing);
}

void ObjectCollection::Add(const Thing& thing) {
    if (!thing) return Engine::Log::Error("ObjectCollection.Add: obj is null");
    if (objDic.try_emplace(thing->objectCd, thing).second) return;
    IncreaseCount(thing->objectCd, thing->count);
    Engine::Log::Warning("[" + thing->objectCd + "] same object found. I add count to the same object.");
}

void ObjectCollection::Modify(const Thing& thing) {
    if (Contains(thing->objectCd)) objDic[thing->objectCd] = thing;
}

void ObjectCollection::IncreaseCount(const std::string& objectCd, int32_t count) {
    const Thing thing = Get(objectCd);
    if (!thing) return;
    thing->count += count;
    if (thing->count < 1) Remove(objectCd);
}

void ObjectCollection::Remove(const std::string& objectCd) {
    if (m_isRemovable)
        objDic.erase(objectCd);
    else if (const Thing thing = Get(objectCd))
        thing->count = 0;
}

} // namespace Core
