#include "tools/pack/ContentBuild.h"
#include "tools/settings/LocalSettings.h"

#include <iostream>
#include <string_view>

// velmora-content --settings PLAIN SETTINGS: adds this machine's secrets to the plain settings. The local
// server reads the result, too.
// velmora-content SOURCE OUT SETTINGS: turns content/ and those settings into what the game loads.
int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << "usage: velmora-content --settings PLAIN SETTINGS\n"
                     "       velmora-content SOURCE OUT SETTINGS\n";
        return 2;
    }
    try {
        if (std::string_view(arguments[1]) == "--settings") {
            Tools::PrepareLocalSettings(arguments[2], arguments[3]);
            return 0;
        }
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
