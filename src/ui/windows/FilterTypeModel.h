#pragma once

#include "records/CharacterTypes.h"

namespace Gui {

// Which list a filter serves.
enum class FilterType : int32_t { Default = 0, Create = 1, Equip = 2, BarrackEquip = 3 };

// Who stays in a list: characters whose attribute and battle type are both on, equipment whose battle type
// and state are.
struct FilterTypeModel {
    ::Gui::FilterType FilterType = ::Gui::FilterType::Default;
    bool Fire = true, Grass = true, Water = true, Dark = true, Light = true;
    bool Physical = true, Speed = true, Strength = true, Technique = true, Mind = true, Wisdom = true;
    int32_t State = 2; // the filter window's tab; beyond the last one nobody is left out
    int32_t DefaultStateNum = 2;
    bool Reset = false; // chosen by the reset button

    void InitializeModel(::Gui::FilterType type = ::Gui::FilterType::Default, int32_t stateAllNum = 2);
    void ResetInitialize() { InitializeModel(FilterType, DefaultStateNum); }
    void SetFilterBy(Core::BattleActionType potential); // that battle type alone
};

} // namespace Gui
