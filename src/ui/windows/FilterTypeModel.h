#pragma once

#include "records/CharacterTypes.h"

namespace Gui {

// The kind of list that a filter is used for.
enum class FilterType : int32_t { Default = 0, Create = 1, Equip = 2, BarrackEquip = 3 };

// The settings of a filter. A list keeps characters whose attribute and battle type are both on, and
// equipment whose battle type is on and whose state was chosen.
struct FilterTypeModel {
    ::Gui::FilterType FilterType = ::Gui::FilterType::Default;
    bool Fire = true, Grass = true, Water = true, Dark = true, Light = true;
    bool Physical = true, Speed = true, Strength = true, Technique = true, Mind = true, Wisdom = true;
    int32_t State = 2; // the filter window's tab; a number beyond the last tab shows everything
    int32_t DefaultStateNum = 2;
    bool Reset = false; // set by the reset button

    void InitializeModel(::Gui::FilterType type = ::Gui::FilterType::Default, int32_t stateAllNum = 2);
    void ResetInitialize() { InitializeModel(FilterType, DefaultStateNum); }
    void SetFilterBy(Core::BattleActionType potential); // turns on only that battle type
};

} // namespace Gui
