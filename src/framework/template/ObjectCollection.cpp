#include "framework/template/ObjectCollection.h"

#include "engine/Log.h"

namespace Core {

size_t ObjectCollection::NonZeroObjectCount() const {
    return Find([](const ObjectPtr& object) { return object->count > 0; }).size();
}

void ObjectCollection::Set(const std::vector<ObjectPtr>& items) {
    Clear();
    for (const ObjectPtr& item : items) Add(item);
}

void ObjectCollection::Add(const ObjectPtr& obj) {
    if (!obj) return Engine::Log::Error("ObjectCollection.Add: obj is null");
    const bool isNew = objDic.try_emplace(obj->objectCd, obj).second;
    if (isNew) return;
    IncreaseCount(obj->objectCd, obj->count);
    Engine::Log::Warning("[" + obj->objectCd + "] same object found. I add count to the same object.");
}

void ObjectCollection::Modify(const ObjectPtr& obj) {
    if (const auto held = objDic.find(obj->objectCd); held != objDic.end()) held->second = obj;
}

void ObjectCollection::IncreaseCount(const std::string& objectCd, int32_t n) {
    const ObjectPtr object = Get(objectCd);
    if (!object) return;
    object->count += n;
    if (object->count < 1) Remove(objectCd);
}

void ObjectCollection::Remove(const std::string& objectCd) {
    if (const ObjectPtr object = Get(objectCd)) object->count = 0;
}

} // namespace Core
