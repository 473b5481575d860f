#pragma once

namespace Gui {

// Files that are next to the bundles on the servers.
struct FileNameDefines {
    static constexpr char FileName_MaintenanceFile[] = "Maintenance.json";
    static constexpr char FileName_Version[] = "AppVersion.json";
    static constexpr char FileName_AssetBundleList[] = "AssetBundleList.csv";
};

} // namespace Gui
