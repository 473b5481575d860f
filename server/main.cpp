#include "engine/Log.h"
#include "engine/platform/Options.h"
#include "engine/storage/DataFolder.h"
#include "server/GameServer.h"
#include "server/Settings.h"

#include <charconv>
#include <csignal>
#include <iostream>
#include <optional>
#include <string>

namespace {

constexpr const char* Help = R"(Usage: velmora-server [OPTION VALUE]...

The game server. It only accepts connections from this machine.

  --port N         port to listen on, 0 for any free port (default: 8484)
  --data DIR       folder for the players' data and the log (default: local/server)
  --settings FILE  the game's settings, with the key and secret for signing requests
                   (default: local/settings.yaml)
  --content DIR    the master tables and what new players start with (default: content)
  --bundles DIR    the generated asset bundles (default: content/assetbundles next to this program)

The server prints its address when it is ready, and runs until you press Ctrl-C. On a terminal, it
otherwise only prints errors; the full log is the file "log" in the --data folder.

Files in the folder "files" of --data replace the server's own files of the same name. For example,
put a "Maintenance.json" there to announce maintenance.

To make calls fail, add a fault. DELETE removes all faults:

  curl -d '{"route": "user/login", "word": "maintenance"}' http://127.0.0.1:8484/control/faults
  curl -X DELETE http://127.0.0.1:8484/control/faults

  route        which calls or files fail; * matches anything: "quest/*", "Android/item"
  times        how many times they fail (default: 1; -1: always)
  delay        seconds to wait before the reply
  silent       true: never reply
  breakOff     close the connection after this many bytes of the reply
  word         reply with just a word: maintenance, forceupdate, intentionInvalidCredentials
  httpStatus   reply with this HTTP status, such as 503 or 403
  reply        reply with this JSON: {"status": 3000, "arg1": "..."}

Solo and team raids alternate. To start one now, choose its type (1: solo, 2: team) and its phase
(entry, wait, battle, result or end). DELETE returns to the schedule:

  curl -d '{"type": 2, "moment": "entry"}' http://127.0.0.1:8484/control/raid
  curl -X DELETE http://127.0.0.1:8484/control/raid
)";

int ReadPort(const std::string& text) {
    uint16_t port = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
    if (error != std::errc() || *end != '\0')
        throw std::invalid_argument("\"" + text + "\" isn't a port number");
    return port;
}

Server::ServerOptions ReadOptions(int count, char** arguments) {
    const Engine::Options options = Engine::ReadOptions(
        count, arguments,
        {{"--port", "8484"},
         {"--data", "local/server"},
         {"--settings", "local/settings.yaml"},
         {"--content", "content"},
         {"--bundles", std::filesystem::path(arguments[0]).parent_path() / "content/assetbundles"}});
    return {.Port = ReadPort(options.at("--port")),
            .Data = options.at("--data"),
            .Content = options.at("--content"),
            .Bundles = options.at("--bundles"),
            .Consumers = Server::ReadConsumers(options.at("--settings")),
            .StartsWithTutorial = true};
}

} // namespace

int main(int count, char** arguments) {
    if (count == 2 && std::string_view(arguments[1]) == "--help") {
        std::cout << Help;
        return 0;
    }

    // Block these signals before any thread starts, so that only sigwait below receives them.
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);

    try {
        const Server::ServerOptions options = ReadOptions(count, arguments);
        Engine::DataFolder::Set(options.Data);
        std::optional<Engine::LogFile> log;
        const Server::GameServer server(options);
        log.emplace(options.Data); // not before the port is ours: another server may still be using the log
        std::cout << "velmora-server listens on http://127.0.0.1:" << server.Port() << std::endl;
        int signal = 0;
        sigwait(&ends, &signal);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "velmora-server: " << error.what() << " (--help explains the options)\n";
        return 1;
    }
}
