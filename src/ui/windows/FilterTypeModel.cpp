#include "ui/windows/FilterTypeModel.h"

namespace Gui {

void FilterTypeModel::InitializeModel(::Gui::FilterType type, int32_t stateAllNum) {
    *this = {};
    FilterType = type;
    State = DefaultStateNum = stateAllNum;
}

void FilterTypeModel::SetFilterBy(Core::BattleActionType potential) {
    using Core::BattleActionType;
    Physical = potential == BattleActionType::Body;
    Speed = potential == BattleActionType::Speed;
    Strength = potential == BattleActionType::Strength;
    Technique = potential == BattleActionType::Technique;
    Mind = potential == BattleActionType::Mental;
    Wisdom = potential == BattleActionType::Knowledge;
}

} // namespace Gui
