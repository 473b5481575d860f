#include "tools/pack/ContentBuild.h"

#include <iostream>

// velmora-content SOURCE OUT: makes what the game loads out of content/.
int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: velmora-content SOURCE OUT\n";
        return 2;
    }
    try {
        Tools::ContentBuild build(arguments[1], arguments[2], Tools::Workshop::UsualStore());
        const std::vector<std::string> failures = build.Run();
        for (const std::string& failure : failures) std::cerr << failure << '\n';
        return failures.empty() ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "velmora-content: " << error.what() << '\n';
        return 1;
    }
}
