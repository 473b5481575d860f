#include "engine/Log.h"
#include "engine/Program.h"
#include "engine/draw/Renderer.h"
#include "engine/platform/Options.h"
#include "engine/storage/DataFolder.h"

#include <cerrno>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <fcntl.h>
#include <iostream>
#include <malloc.h>
#include <string>
#include <string_view>
#include <sys/file.h>
#include <system_error>

namespace {

constexpr const char* Help = R"(Usage: velmora [OPTION VALUE]...

  --content DIR         the generated game content (default: content next to this program)
  --data DIR            folder for saved data and logs (default: $XDG_DATA_HOME/velmora, or
                        ~/.local/share/velmora)
  --windowless SECONDS  run without a window: simulate this much game time as fast as possible
  --picture FILE        with --windowless: save the last frame as a PNG file

On a terminal, the game only prints errors. The full log is in the --data folder: "log" for this
run, "log.old" for the previous one.
)";

std::filesystem::path DefaultDataFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && *data) return std::filesystem::path(data) / "velmora";
    const char* home = std::getenv("HOME");
    if (!home || !*home) throw std::invalid_argument("HOME isn't set; use --data to choose where to save");
    return std::filesystem::path(home) / ".local/share/velmora";
}

float ReadSeconds(const std::string& text) {
    float seconds = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), seconds);
    if (error != std::errc() || *end != '\0' || !std::isfinite(seconds) || seconds < 0)
        throw std::invalid_argument("\"" + text + "\" isn't a number of seconds");
    return seconds;
}

// Sets the folder for saved data and makes sure that no other game uses it: two would overwrite each other's
// saves, and new players would lose all but one of their accounts. The lock ends with the program.
void SetAndLockDataFolder(const std::filesystem::path& data) {
    Engine::DataFolder::Set(data);
    const int lock = open((data / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    std::error_code error(lock < 0 ? errno : 0, std::generic_category());
    // DataFolder::Set couldn't create the folder. Trying again returns the reason.
    if (error == std::errc::no_such_file_or_directory) std::filesystem::create_directories(data, error);
    if (error && error != std::errc::no_space_on_device) // the game itself reports a full disk
        throw std::runtime_error("can't save in " + data.string() + ": " + error.message() +
                                 "; use --data to choose another folder");

    const bool isInUse = lock >= 0 && flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    if (isInUse)
        throw std::runtime_error(
            "the game is already running; to start a second one, give it another --data folder");
}

void PlayWithoutWindow(Engine::Program& program, float seconds, const std::string& picture) {
    constexpr float Step = 1.0f / 45;               // the game's usual frame rate
    Engine::Renderer::Instance().SetDrawing(false); // SavePicture still draws the last frame
    for (float left = seconds; left > 0; left -= Step) program.Frame(Step);
    if (!picture.empty() && !Engine::Renderer::Instance().SavePicture(picture))
        throw std::runtime_error("can't write " + picture);
}

} // namespace

int main(int count, char** arguments) {
    if (count == 2 && std::string_view(arguments[1]) == "--help") {
        std::cout << Help;
        return 0;
    }
    // Pictures are created on several threads. With one arena, all of them can reuse freed memory.
    mallopt(M_ARENA_MAX, 1);
    try {
        const Engine::Options options = Engine::ReadOptions(
            count, arguments,
            {{"--content", std::filesystem::canonical("/proc/self/exe").parent_path() / "content"},
             {"--data", ""},
             {"--windowless", ""},
             {"--picture", ""}});
        const std::filesystem::path content = options.at("--content");
        if (!std::filesystem::exists(content / "builtin.pack"))
            throw std::runtime_error("no game content in " + content.string() +
                                     "; build it with tools/build PRESET content");
        const std::string& windowless = options.at("--windowless");
        if (windowless.empty() && !options.at("--picture").empty())
            throw std::invalid_argument("--picture only works with --windowless");
        const std::string& dataOption = options.at("--data");
        const std::filesystem::path data =
            dataOption.empty() ? DefaultDataFolder() : std::filesystem::path(dataOption);
        SetAndLockDataFolder(data);
        const Engine::LogFile log(data);
        Engine::Program program({
            .Content = content,
            .Data = data,
            .FirstScene = "Boot",
            .HasWindow = windowless.empty(),
        });
        if (windowless.empty())
            program.Run();
        else
            PlayWithoutWindow(program, ReadSeconds(windowless), options.at("--picture"));
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "velmora: " << error.what() << " (--help explains the options)\n";
        return 1;
    }
}
