#include "tools/pack/ContentBuild.h"
#include "tools/settings/LocalSettings.h"

#include <iostream>
#include <string_view>

namespace {

constexpr const char* Usage = R"(Usage: velmora-content SOURCE OUT SETTINGS
       velmora-content --settings PLAIN SETTINGS

The first form converts the folder SOURCE and the settings into what the game loads, in the folder
OUT. The second form creates SETTINGS from the file PLAIN, adding secrets for this machine; the
local server reads that file, too.
)";

} // namespace

int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << Usage;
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
                                   .Store = Tools::RecipeRunner::DefaultStore()});
        const std::vector<std::string> failures = build.Run();
        for (const std::string& failure : failures) std::cerr << failure << '\n';
        return failures.empty() ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "velmora-content: " << error.what() << '\n';
        return 1;
    }
}
