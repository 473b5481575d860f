#include "tools/pack/ContentBuild.h"

#include <iostream>

// velmora-content SOURCE OUT SETTINGS: makes what the game loads out of content/. SETTINGS is where the plain
// settings go, with the secrets of this machine; the local server reads them too.
int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << "usage: velmora-content SOURCE OUT SETTINGS\n";
        return 2;
    }
    try {
        Tools::ContentBuild build({.Source = arguments[1],
                                   .Target = arguments[2],
                                   .Settings = arguments[3],
                                   .Store = Tools::Workshop::UsualStore()});
        const std::vector<std::string> failures = build.Run();
        for (const std::string& failure : failures) std::cerr << failure << '\n';
        return failures.empty() ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "velmora-content: " << error.what() << '\n';
        return 1;
    }
}
