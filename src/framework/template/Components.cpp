#include "framework/template/Components.h"

namespace Core::Component {

ActionProgressComponent::ActionProgressComponent(ObjectEntity& entity) : EntityComponent(entity) {
    _startDate = Date::Parse(entity.GetString(KEY_ACTION_START_DATE));
    if (!entity.ContainsKey(KEY_REMAIN_TICKS) && entity.ContainsKey(KEY_REMAIN_TIME))
        remainTicks = entity.GetInt(KEY_REMAIN_TIME) * Engine::TicksPerSecond;
    if (!entity.ContainsKey(KEY_PASSED_TICKS) && entity.ContainsKey(KEY_PASSED_TIME))
        passedTicks = entity.GetInt(KEY_PASSED_TIME) * Engine::TicksPerSecond;
    if (!entity.ContainsKey(KEY_ACTION_STATUS) && remainTicks == 0 && passedTicks == 0)
        actionStatus = ActionStatus::COMPLETED;
}

void ActionProgressComponent::SetActionStartDate(const Date& date) {
    _startDate = date;
    _entity.Set(KEY_ACTION_START_DATE, date.ToString());
}

} // namespace Core::Component
