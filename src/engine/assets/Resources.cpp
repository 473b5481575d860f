#include "engine/assets/Resources.h"

#include "engine/ProgramWide.h"

namespace Engine {
namespace {

struct BuiltIn {
    Ptr<Bundle> All;
    bool IsOpened = false;
};
ProgramWide<BuiltIn> s_builtIn;

std::filesystem::path& TheFolder() {
    static std::filesystem::path s_folder = "content";
    return s_folder;
}

} // namespace

void Resources::SetFolder(std::filesystem::path folder) {
    TheFolder() = std::move(folder);
    s_builtIn.Get() = {};
}

const std::filesystem::path& Resources::Folder() {
    return TheFolder();
}

const Ptr<Bundle>& Resources::All() {
    BuiltIn& builtIn = s_builtIn.Get();
    if (!builtIn.IsOpened) {
        builtIn.IsOpened = true;
        builtIn.All = Bundle::Open(TheFolder() / "builtin.pack");
    }
    return builtIn.All;
}

} // namespace Engine
