#include "network/errors/FailureWindows.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"

namespace Core::Network {
namespace {

std::shared_ptr<FailureWindows>& Holder() {
    static Engine::ProgramWide<std::shared_ptr<FailureWindows>> s_windows;
    return s_windows.Get();
}

} // namespace

FailureWindows& FailureWindows::Current() {
    if (!Holder()) Holder() = std::make_shared<FailureWindows>();
    return *Holder();
}

void FailureWindows::SetCurrent(std::shared_ptr<FailureWindows> windows) {
    Holder() = std::move(windows);
}

void FailureWindows::ShowFatal(const std::string& message, const std::string& code) {
    Engine::Log::Error("fatal: " + message + " " + code);
}
void FailureWindows::ShowAlert(const std::string& message) {
    Engine::Log::Warning("alert: " + message);
}
void FailureWindows::ShowRetry(const std::string& message, std::function<void()>) {
    Engine::Log::Error("retry: " + message);
}
void FailureWindows::ShowRefusedLogin(const std::string& message, std::function<void()>) {
    ShowFatal(message, "");
}
void FailureWindows::ShowAppUpdate(const std::string& message) {
    Engine::Log::Error("update: " + message);
}

} // namespace Core::Network
