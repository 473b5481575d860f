#pragma once

#include "engine/assets/Bundle.h"

namespace Engine {

// The assets that come with the program, by path without extension: "Frame/bg_r123".
struct Resources {
    // Sets the folder that the build has made. Must be called before anything is loaded.
    static void SetFolder(std::filesystem::path folder);
    static const std::filesystem::path& Folder();

    template <class T> static Ptr<T> Load(std::string_view path) {
        const Ptr<Bundle>& all = All();
        return all ? all->Load<T>(path) : nullptr;
    }
    template <class T> static std::vector<std::string> NamesIn(std::string_view folder) {
        const Ptr<Bundle>& all = All();
        return all ? all->NamesStartingWith(std::string(folder) + "/", T::Kind) : std::vector<std::string>();
    }

    // The bundle that holds them all. Null, with an error in the log, if its file is missing.
    static const Ptr<Bundle>& All();
};

} // namespace Engine
