#pragma once

namespace Gui {

// Where object templates are that come with the program.
struct TemplatePathConstants {
    // The town: who walks there, its buildings by the squares that they cover, what lies around
    static constexpr char HomeSkeletonCharacter_Path[] = "Map/MapMiniCharacter/MiniCharacter";
    static constexpr char HomeFacility1Mass_Path[] = "Map/Building/FacilityRC";
    static constexpr char HomeFacility2Mass_Path[] = "Map/Building/Facility2MRC";
    static constexpr char HomeFacility3Mass_Path[] = "Map/Building/Facility3MRC";
    static constexpr char HomeEventTreasure_Path[] = "Map/Treasure/TreasureRC";
    static constexpr char HomeEventTreasurePopup_Path[] = "Map/Treasure/TreasurePopupCanvas";
    static constexpr char MapData_Path[] = "Map/Map/map_{0}_{1}";          // theme, level of the town
    static constexpr char MapBgData_Path[] = "Map/Map/map_background_{0}"; // theme

    // Characters on other maps
    static constexpr char QuestSkeletonCharacter_Path[] = "Quest/NaviCharacter/QuestNaviCharacter";
    static constexpr char ExpeditionSkeletonCharacter_Path[] = "Expedition/WorldMap/ExMotionCharacter";

    // A place on the map of expeditions
    static constexpr char ExpeditionSearchPoint_Path[] = "Expedition/WorldMap/SearchPoint";
};

} // namespace Gui
