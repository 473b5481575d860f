#pragma once

#include "engine/assets/Bundle.h"

namespace Engine {

// What the program brings along, by path: "Frame/bg_r123", without an ending.
struct Resources {
    // The folder that the build has made; to be named before anything is read.
    static void SetFolder(std::filesystem::path folder);
    static const std::filesystem::path& Folder();

    template <class T> static Ptr<T> Load(std::string_view path) {
        const Ptr<Bundle>& all = All();
        return all ? all->Load<T>(path) : nullptr;
    }
    template <class T> static std::vector<std::string> NamesIn(std::string_view folder) {
        const Ptr<Bundle>& all = All();
        return all ? all->NamesFrom(std::string(folder) + "/", T::Kind) : std::vector<std::string>();
    }

    // One bundle holds them all. Empty, and logged, when the file is missing.
    static const Ptr<Bundle>& All();
};

} // namespace Engine
