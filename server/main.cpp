#include "server/GameServer.h"
#include "server/Settings.h"

#include <csignal>
#include <cstdlib>
#include <iostream>
#include <string>

namespace {

constexpr const char* Help = R"(velmora-server: the game's server, for this machine alone

  --port N         port to listen on                                (8484; 0: any free one)
  --data DIR       where the players are remembered                 (build/server)
  --settings FILE  the game's settings; whose key and secret requests must be signed with
                                                                    (build/settings.yaml)
  --content DIR    master tables and the new player's belongings    (content)
  --bundles DIR    what the build made of them: pictures, sounds    (content beside this program)

It prints one line once it listens, and runs until it is ended (Ctrl-C).

Files in DATA/files stand in for those of the same name: put a "Maintenance.json" there to announce
maintenance. To make calls fail:

  curl -d '{"route": "user/login", "word": "maintenance"}' http://127.0.0.1:8484/control/faults
  curl -X DELETE http://127.0.0.1:8484/control/faults

  route        which calls or files, * for anything: "quest/*", "Android/item"
  times        how often (1; -1: always)
  delay        seconds before the answer
  silent       true: no answer at all
  drop         true: the connection closes
  word         a bare word instead of a reply: maintenance, forceupdate, intentionInvalidCredentials
  httpStatus   503, 403 ...
  reply        a reply of your own: {"status": 3000, "arg1": "..."}
)";

Server::ServerOptions ReadOptions(int count, char** arguments) {
    std::filesystem::path settings = "build/settings.yaml";
    Server::ServerOptions options{.Port = 8484,
                                  .Data = "build/server",
                                  .Content = "content",
                                  .Bundles = std::filesystem::path(arguments[0]).parent_path() / "content"};
    for (int i = 1; i < count; i += 2) {
        const std::string name = arguments[i];
        if (name == "--help") {
            std::cout << Help;
            std::exit(0);
        }
        if (i + 1 == count) throw std::invalid_argument(name + " lacks its value");
        const std::string value = arguments[i + 1];
        if (name == "--port")
            options.Port = std::stoi(value);
        else if (name == "--data")
            options.Data = value;
        else if (name == "--content")
            options.Content = value;
        else if (name == "--bundles")
            options.Bundles = value;
        else if (name != "--settings")
            throw std::invalid_argument("unknown option " + name);
    }
    options.Consumers = Server::ReadConsumers(settings);
    return options;
}

} // namespace

int main(int count, char** arguments) {
    // Blocked before any thread starts, so that only the wait below takes them.
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);

    try {
        const Server::GameServer server(ReadOptions(count, arguments));
        std::cout << "velmora-server listens on http://127.0.0.1:" << server.Port() << std::endl;
        int signal = 0;
        sigwait(&ends, &signal);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "velmora-server: " << error.what() << " (--help explains the options)\n";
        return 1;
    }
}
