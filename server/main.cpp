#include "engine/Log.h"
#include "engine/storage/DataFolder.h"
#include "server/GameServer.h"
#include "server/Settings.h"

#include <charconv>
#include <csignal>
#include <iostream>
#include <map>
#include <optional>
#include <string>

namespace {

constexpr const char* Help = R"(velmora-server: the game's server, for this machine alone

  --port N         port to listen on                                (8484; 0: any free one)
  --data DIR       where the players are remembered                 (local/server)
  --settings FILE  the game's settings; whose key and secret requests must be signed with
                                                                    (local/settings.yaml)
  --content DIR    master tables and the new player's belongings    (content)
  --bundles DIR    what the build made of them: pictures, sounds    (content/assetbundles beside this program)

It prints one line once it listens, and runs until it is ended (Ctrl-C). On a terminal it tells of errors
alone; all else stands in the file "log" of the --data folder.

Files in DATA/files stand in for those of the same name: put a "Maintenance.json" there to announce
maintenance. To make calls fail:

  curl -d '{"route": "user/login", "word": "maintenance"}' http://127.0.0.1:8484/control/faults
  curl -X DELETE http://127.0.0.1:8484/control/faults

  route        which calls or files, * for anything: "quest/*", "Android/item"
  times        how often (1; -1: always)
  delay        seconds before the answer
  silent       true: no answer at all
  breakOff     the connection closes after so many bytes of the answer
  word         a bare word instead of a reply: maintenance, forceupdate, intentionInvalidCredentials
  httpStatus   503, 403 ...
  reply        a reply of your own: {"status": 3000, "arg1": "..."}

The raids take turns; to hold one at a moment (entry, wait, battle, result, end), alone (1) or in teams (2):

  curl -d '{"type": 2, "moment": "entry"}' http://127.0.0.1:8484/control/raid
  curl -X DELETE http://127.0.0.1:8484/control/raid
)";

int ReadPort(const std::string& text) {
    uint16_t port = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
    if (error != std::errc() || *end != '\0') throw std::invalid_argument(text + " is no port");
    return port;
}

Server::ServerOptions ReadOptions(int count, char** arguments) {
    std::map<std::string, std::string> options{
        {"--port", "8484"},
        {"--data", "local/server"},
        {"--settings", "local/settings.yaml"},
        {"--content", "content"},
        {"--bundles", std::filesystem::path(arguments[0]).parent_path() / "content/assetbundles"},
    };
    for (int i = 1; i < count; i += 2) {
        const auto option = options.find(arguments[i]);
        if (option == options.end())
            throw std::invalid_argument(std::string("unknown option ") + arguments[i]);
        if (i + 1 == count) throw std::invalid_argument(option->first + " lacks its value");
        option->second = arguments[i + 1];
    }
    return {.Port = ReadPort(options["--port"]),
            .Data = options["--data"],
            .Content = options["--content"],
            .Bundles = options["--bundles"],
            .Consumers = Server::ReadConsumers(options["--settings"]),
            .BeginsWithFirstSteps = true};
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
