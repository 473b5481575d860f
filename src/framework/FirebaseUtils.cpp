#include "framework/FirebaseUtils.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"

namespace Core {

FirebaseUtils& FirebaseUtils::Instance() {
    static Engine::ProgramWide<FirebaseUtils> s_instance;
    return s_instance.Get();
}

void FirebaseUtils::Initialize() {
    m_token.clear();
    m_isAvailable = true;
}

void FirebaseUtils::Report(std::string_view key, std::string_view value) const {
    if (m_isAvailable)
        Engine::Log::Debug("for crash reports: " + std::string(key) + " " + std::string(value));
}

} // namespace Core
