#pragma once

#include <cstdint>
#include <string>

namespace Gui {

enum class MapTheme : int32_t {
    Normal = 1,
    Christmas,
    NewYear,
    Spring,
    Fireworks,
    FirstAnniversary,
    NewYearAndSnow,
};

// Days on which the town greets the player in a special way.
enum class LocalEventType : int32_t { None, Normal, Christmas, NewYear, OneMillion, Valentine };

struct MapThemesTimeSchedule {
    LocalEventType eventType;
    const char* from; // server dates without the year, because they return every year; both are included
    const char* to;
};

// The town's seasonal look, which the server sends with the settings shared by all players.
struct HomeMapConfig {
    static constexpr MapThemesTimeSchedule MapThemesTimeSchedules[] = {
        {LocalEventType::NewYear, "0101000000", "0110150000"},
        {LocalEventType::Valentine, "0214000000", "0214235959"},
    };

    static MapTheme MapThemeId();
    static int32_t MapChipThemeId() { return ChipThemeOf(MapThemeId()); } // selects the map's pictures
    static float MapEffectMaskAlpha() { return MapThemeId() == MapTheme::Fireworks ? 0.25f : 0; }

    static int32_t ChipThemeOf(MapTheme theme);
};

} // namespace Gui
