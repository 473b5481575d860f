#include "framework/template/ObjectCollection.h"

#include "engine/Log.h"

namespace Core {

size_t ObjectCollection::NonZeroObjectCount() const {
    return Find([](const Thing& thing) { return thing->count > 0; }).size();
}

void ObjectCollection::Set(const std::vector<Thing>& items) {
    Clear();
    for (const Thing& item : items) Add(item);
}

void ObjectCollection::Add(const Thing& obj) {
    if (!obj) return Engine::Log::Error("ObjectCollection.Add: obj is null");
    if (objDic.try_emplace(obj->objectCd, obj).second) return;
    IncreaseCount(obj->objectCd, obj->count);
    Engine::Log::Warning("[" + obj->objectCd + "] same object found. I add count to the same object.");
}

void ObjectCollection::Modify(const Thing& obj) {
    if (const auto held = objDic.find(obj->objectCd); held != objDic.end()) held->second = obj;
}

void ObjectCollection::IncreaseCount(const std::string& objectCd, int32_t n) {
    const Thing thing = Get(objectCd);
    if (!thing) return;
    thing->count += n;
    if (thing->count < 1) Remove(objectCd);
}

void ObjectCollection::Remove(const std::string& objectCd) {
    if (const Thing thing = Get(objectCd)) thing->count = 0;
}

} // namespace Core
