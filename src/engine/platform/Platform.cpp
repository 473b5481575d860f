#include "engine/platform/Platform.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/draw/PictureFile.h"
#include "engine/net/Uri.h"
#include "engine/security/Ciphers.h"
#include "engine/storage/DataFolder.h"

#include <SDL.h>

#include <csignal>
#include <fstream>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/prctl.h>
#include <sys/utsname.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Engine {
namespace {

ProgramWide<std::shared_ptr<Platform>> s_current;

constexpr int NotFound = 127; // exit status when the program could not be started
constexpr char Delete = 127;  // a control character

std::string FirstLine(const char* file) {
    std::ifstream stream(file);
    std::string line;
    std::getline(stream, line);
    return line;
}

// The value of "KEY=value" or "key : value" in a file of such lines.
std::string ValueOf(const char* file, std::string_view key) {
    std::ifstream stream(file);
    for (std::string line; std::getline(stream, line);) {
        const size_t start = line.find_first_not_of("\t =:\"", key.size());
        if (!line.starts_with(key) || start == std::string::npos) continue;
        const size_t end = line.find_last_not_of('"') + 1;
        return line.substr(start, end - start);
    }
    return {};
}

} // namespace

Platform& Platform::Current() {
    std::shared_ptr<Platform>& current = s_current.Get();
    if (!current) current = std::make_shared<Platform>();
    return *current;
}

void Platform::SetCurrent(std::shared_ptr<Platform> platform) {
    s_current.Get() = std::move(platform);
}

bool Platform::HasDesktop() const {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "dummy" && std::string_view(driver) != "offscreen";
}

bool Platform::OpenAddress(const std::string& address) {
    const std::string scheme = Uri::Scheme(address);
    const bool isAllowed = scheme == "https" || scheme == "http" || scheme == "mailto" || scheme == "market";
    const auto isBlankOrControl = [](unsigned char c) { return c <= ' ' || c == Delete; };
    if (isAllowed && std::ranges::none_of(address, isBlankOrControl)) return Launch(address);
    Log::Error("an address was not opened: only web pages, mail and store entries are allowed");
    return false;
}

bool Platform::Launch(const std::string& address) {
    if (!HasDesktop()) {
        Log::Debug("no desktop: didn't open an address of type " + Uri::Scheme(address));
        return true;
    }
    // The address is passed to xdg-open as one argument, without a shell. The browser gets its own session,
    // so that Ctrl-C in the game's terminal doesn't end it, and inherits none of the game's connections.
    const pid_t launcher = fork();
    if (launcher == 0) {
        setsid();
        closefrom(STDERR_FILENO + 1);
        std::signal(SIGPIPE, SIG_DFL); // the game ignores it
        const pid_t opener = fork();
        if (opener == 0) {
            execlp("xdg-open", "xdg-open", address.c_str(), nullptr);
            _exit(NotFound);
        }
        // If nothing can open the address, xdg-open fails quickly. Otherwise it may run for as long as the
        // browser does, so wait only briefly.
        constexpr int Checks = 30;
        constexpr useconds_t CheckInterval = 10'000; // microseconds
        int status = 0;
        for (int check = 0; check < Checks && waitpid(opener, &status, WNOHANG) == 0; ++check)
            usleep(CheckInterval);
        _exit(status == 0 ? 0 : 1);
    }
    int status = 0;
    return launcher > 0 && waitpid(launcher, &status, 0) == launcher && status == 0;
}

bool Platform::IsOnline(const std::string& address) const {
    if (Uri::IsLoopback(address)) return true;
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) return true; // unknown
    bool isOnline = false;
    for (const ifaddrs* interface = interfaces; interface; interface = interface->ifa_next) {
        const int family = interface->ifa_addr ? interface->ifa_addr->sa_family : AF_UNSPEC;
        const bool hasAddress = family == AF_INET || family == AF_INET6;
        const bool isRunning = (interface->ifa_flags & IFF_RUNNING) != 0;
        const bool isLoopback = (interface->ifa_flags & IFF_LOOPBACK) != 0;
        if (hasAddress && isRunning && !isLoopback) isOnline = true;
    }
    freeifaddrs(interfaces);
    return isOnline;
}

std::string Platform::Clipboard() const {
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void Platform::SetClipboard(const std::string& text) {
    SDL_SetClipboardText(text.c_str());
}

std::string Platform::OperatingSystem() const {
    utsname system{};
    uname(&system);
    const std::string name = ValueOf("/etc/os-release", "PRETTY_NAME");
    return (name.empty() ? std::string(system.sysname) : name) + " (" + system.release + ")";
}

std::string Platform::Processor() const {
    const std::string name = ValueOf("/proc/cpuinfo", "model name");
    return name.empty() ? "unknown" : name;
}

int32_t Platform::MemoryMegabytes() const {
    const long pages = sysconf(_SC_PHYS_PAGES), bytesEach = sysconf(_SC_PAGESIZE);
    return static_cast<int32_t>(pages / 1024 * bytesEach / 1024);
}

std::string Platform::Model() const {
    const std::string name = FirstLine("/sys/devices/virtual/dmi/id/product_name");
    return name.empty() ? "unknown" : name;
}

std::string Platform::Name() const {
    char name[256] = {};
    return gethostname(name, sizeof name - 1) == 0 ? name : "unknown";
}

std::string Platform::UniqueIdentifier() const {
    const std::string machine = FirstLine("/etc/machine-id");
    return machine.empty() ? machine : Base64::Encode(HmacSha1(machine, "velmora"));
}

void Platform::ScheduleNotification(const std::string& text, int64_t atMilliseconds,
                                    int64_t endMilliseconds) {
    m_notifications.push_back({text, atMilliseconds, endMilliseconds});
}

void Platform::CancelNotifications() {
    m_notifications.clear();
    HideNotifications();
}

void Platform::ShowDueNotifications(int64_t nowMilliseconds) {
    std::erase_if(m_notifications, [&](const Notification& planned) {
        const bool isDue = planned.Time <= nowMilliseconds;
        if (isDue && nowMilliseconds < planned.End) ShowNotification(planned.Text);
        return isDue;
    });
}

void Platform::SetIcon(const Pixels& picture) {
    if (DataFolder::Path().empty()) return;
    m_icon = DataFolder::Path() / "icon.png";
    if (!WritePictureFile(picture, m_icon)) m_icon.clear();
}

void Platform::ShowNotification(const std::string& text) {
    if (!HasDesktop()) return Log::Debug("no desktop: didn't show the notification " + text);
    // Each word is a separate argument, without a shell. The program runs until its notification is gone, and
    // removes it when interrupted: by HideNotifications, or by the system when the game ends.
    const std::string icon = "--icon=" + m_icon;
    // The desktop entry, installed by "play", lets a click on the notification bring up the game.
    const char* const words[] = {
        "notify-send", "--app-name=Velmora", icon.c_str(), "--hint=string:desktop-entry:velmora", "--wait",
        "--",          text.c_str(),         nullptr};
    const pid_t program = fork();
    if (program == 0) {
        std::signal(SIGINT, SIG_DFL);
        prctl(PR_SET_PDEATHSIG, SIGINT);
        execvp(words[0], const_cast<char* const*>(words));
        _exit(NotFound);
    }
    if (program > 0) m_shown.push_back(program);
}

void Platform::HideNotifications() {
    std::erase_if(m_shown, [](pid_t program) {
        int status = 0;
        const bool isStillShown = waitpid(program, &status, WNOHANG) == 0;
        if (isStillShown) return false;
        if (WIFEXITED(status) && WEXITSTATUS(status) == NotFound)
            Log::Warning("can't show notifications: notify-send is missing");
        return true;
    });
    for (const pid_t program : m_shown) kill(program, SIGINT); // notify-send then removes its notification
}

} // namespace Engine
