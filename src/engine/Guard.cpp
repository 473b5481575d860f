#include "engine/Guard.h"

#include "engine/Log.h"
#include "engine/stage/SceneObject.h"

#include <exception>

namespace Engine {

void LogException(const Object* from) {
    std::string place;
    if (const auto* component = dynamic_cast<const Component*>(from))
        place = component->Host().Path() + " (" + std::string(component->GetType().Name) + "): ";
    else if (const auto* object = dynamic_cast<const SceneObject*>(from))
        place = object->Path() + ": ";
    try {
        throw;
    } catch (const std::exception& exception) {
        Log::Error("exception at " + place + exception.what());
    } catch (...) {
        Log::Error("exception at " + place + "of an unknown kind");
    }
}

} // namespace Engine
