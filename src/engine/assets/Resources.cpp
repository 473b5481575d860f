#include "engine/assets/Resources.h"

#include "engine/ProgramWide.h"

namespace Engine {
namespace {

struct BuiltIn {
    Ptr<Bundle> All;
    bool IsOpened = false; // also after a failure, so that it is logged only once
};
ProgramWide<BuiltIn> s_builtIn;

std::filesystem::path& ContentFolder() {
    static std::filesystem::path s_folder = "content";
    return s_folder;
}

} // namespace

void Resources::SetFolder(std::filesystem::path folder) {
    ContentFolder() = std::move(folder);
    s_builtIn.Get() = {}; // opened again from there
}

const std::filesystem::path& Resources::Folder() {
    return ContentFolder();
}

const Ptr<Bundle>& Resources::All() {
    BuiltIn& builtIn = s_builtIn.Get();
    if (!builtIn.IsOpened) {
        builtIn.IsOpened = true;
        builtIn.All = Bundle::Open(ContentFolder() / "builtin.pack");
    }
    return builtIn.All;
}

} // namespace Engine
