#include "engine/Log.h"
#include "engine/Program.h"
#include "engine/draw/Renderer.h"
#include "engine/storage/DataFolder.h"

#include <cerrno>
#include <charconv>
#include <cstdlib>
#include <fcntl.h>
#include <iostream>
#include <malloc.h>
#include <map>
#include <string>
#include <string_view>
#include <sys/file.h>
#include <system_error>

namespace {

constexpr const char* Help = R"(velmora: the game

  --content DIR         what the build made of the game's content   (content beside this program)
  --data DIR            what the game remembers on this machine     ($XDG_DATA_HOME/velmora)
  --windowless SECONDS  no window: so much of the game's time passes as fast as it can
  --picture FILE        where to put the last picture of a windowless run, as PNG

On a terminal it tells of errors alone. All that it does stands in the file "log" of the --data folder,
what the game before did in "log.old".
)";

std::filesystem::path UsualDataFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && *data) return std::filesystem::path(data) / "velmora";
    const char* home = std::getenv("HOME");
    if (!home || !*home) throw std::invalid_argument("there is no home folder: --data says where to save");
    return std::filesystem::path(home) / ".local/share/velmora";
}

std::map<std::string, std::string> ReadOptions(int count, char** arguments) {
    std::map<std::string, std::string> options{
        {"--content", std::filesystem::canonical("/proc/self/exe").parent_path() / "content"},
        {"--data", ""},
        {"--windowless", ""},
        {"--picture", ""},
    };
    for (int i = 1; i < count; i += 2) {
        const auto option = options.find(arguments[i]);
        if (option == options.end())
            throw std::invalid_argument(std::string("unknown option ") + arguments[i]);
        if (i + 1 == count) throw std::invalid_argument(option->first + " lacks its value");
        option->second = arguments[i + 1];
    }
    return options;
}

float ReadSeconds(const std::string& text) {
    float seconds = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), seconds);
    if (error != std::errc() || *end != '\0') throw std::invalid_argument(text + " is no number of seconds");
    return seconds;
}

// Makes sure that no other game uses the folder: two would overwrite each other's saves, and new players
// would lose all but one of their accounts. The lock ends with the program.
void KeepToOneself(const std::filesystem::path& data) {
    Engine::DataFolder::Set(data);
    const int lock = open((data / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    std::error_code why(lock < 0 ? errno : 0, std::generic_category());
    // The folder could not be created. Trying again returns the reason.
    if (why == std::errc::no_such_file_or_directory) std::filesystem::create_directories(data, why);
    if (why && why != std::errc::no_space_on_device) // the game itself reports a full disk
        throw std::runtime_error("can't save in " + data.string() + ": " + why.message() +
                                 "; --data names another folder");
    if (lock >= 0 && flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
        throw std::runtime_error("it is open already; a second game needs a --data of its own");
}

void PlayWithoutWindow(Engine::Program& program, float seconds, const std::string& picture) {
    constexpr float Step = 1.0f / 45;
    Engine::Renderer::Instance().SetDrawing(false);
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
        const auto options = ReadOptions(count, arguments);
        const std::string& windowless = options.at("--windowless");
        const std::string& wish = options.at("--data");
        const std::filesystem::path data = wish.empty() ? UsualDataFolder() : std::filesystem::path(wish);
        KeepToOneself(data);
        const Engine::LogFile log(data);
        Engine::Program program({
            .Content = options.at("--content"),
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
