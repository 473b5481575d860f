#include "engine/Guard.h"

#include "engine/Log.h"
#include "engine/stage/SceneObject.h"

#include <exception>

namespace Engine {

void LogException(const Object* from) {
    std::string start = "exception";
    if (const auto* component = dynamic_cast<const Component*>(from))
        start += " at " + component->Host().Path() + " (" + std::string(component->GetType().Name) + ")";
    else if (const auto* object = dynamic_cast<const SceneObject*>(from))
        start += " at " + object->Path();
    try {
        throw;
    } catch (const std::exception& exception) {
        Log::Error(start + ": " + exception.what());
    } catch (...) {
        Log::Error(start + ": it isn't a std::exception");
    }
}

} // namespace Engine
