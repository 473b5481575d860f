#pragma once

namespace Gui {

// Paths of the object templates that come with the program.
struct TemplatePathConstants {
    // The town: its characters, buildings by size in squares, treasures and ground
    static constexpr char HomeSkeletonCharacter_Path[] = "Map/MapMiniCharacter/MiniCharacter";
    static constexpr char HomeFacility1Mass_Path[] = "Map/Building/FacilityRC";
    static constexpr char HomeFacility2Mass_Path[] = "Map/Building/Facility2MRC";
    static constexpr char HomeFacility3Mass_Path[] = "Map/Building/Facility3MRC";
    static constexpr char HomeEventTreasure_Path[] = "Map/Treasure/TreasureRC";
    static constexpr char HomeEventTreasurePopup_Path[] = "Map/Treasure/TreasurePopupCanvas";
    static constexpr char MapData_Path[] = "Map/Map/map_{0}_{1}";          // theme, town level
    static constexpr char MapBgData_Path[] = "Map/Map/map_background_{0}"; // theme

    // Characters on other maps
    static constexpr char QuestSkeletonCharacter_Path[] = "Quest/NaviCharacter/QuestNaviCharacter";
    static constexpr char ExpeditionSkeletonCharacter_Path[] = "Expedition/WorldMap/ExMotionCharacter";

    // A place on the expedition map
    static constexpr char ExpeditionSearchPoint_Path[] = "Expedition/WorldMap/SearchPoint";
};

} // namespace Gui
