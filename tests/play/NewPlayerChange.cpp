#include "tests/play/NewPlayerChange.h"

#include "Places.h"
#include "tools/pack/Files.h"

#include <gtest/gtest.h>

#include <fstream>

namespace Play {

NewPlayerChange Silver(int32_t amount) {
    const std::string user = Tools::ReadFile(VELMORA_SOURCE_DIR "/content/new-player/user.json");
    const std::string name = R"("gold": )";
    const size_t at = user.find(name);
    return {"user.json", user.substr(at, user.find(',', at) - at), name + std::to_string(amount)};
}

std::filesystem::path ContentWith(const std::vector<NewPlayerChange>& changes) {
    const std::filesystem::path from = VELMORA_SOURCE_DIR "/content", to = testing::TempDir() + "/beginner";
    std::filesystem::remove_all(to);
    std::filesystem::create_directories(to);
    for (const auto& entry : std::filesystem::directory_iterator(from))
        if (entry.path().filename() != "new-player")
            std::filesystem::create_symlink(entry.path(), to / entry.path().filename());
    std::filesystem::copy(from / "new-player", to / "new-player", std::filesystem::copy_options::recursive);
    for (const NewPlayerChange& beginning : changes) {
        const std::filesystem::path file = to / "new-player" / beginning.File;
        std::string text = Tools::ReadFile(file);
        const size_t at = text.find(beginning.Old);
        EXPECT_NE(at, std::string::npos) << beginning.Old;
        if (at != std::string::npos) text.replace(at, beginning.Old.size(), beginning.New);
        std::ofstream(file) << text;
    }
    return to;
}

} // namespace Play
