#include "framework/entity/Components.h"

namespace Core::Component {

ActionProgressComponent::ActionProgressComponent(ObjectEntity& entity) : EntityComponent(entity) {
    _startDate = Date::Parse(entity.GetString("actionStartDate"));
    if (!entity.ContainsKey("remainTicks") && entity.ContainsKey("remainTime"))
        remainTicks = entity.GetInt("remainTime") * Engine::TicksPerSecond;
    if (!entity.ContainsKey("passedTicks") && entity.ContainsKey("passedTime"))
        passedTicks = entity.GetInt("passedTime") * Engine::TicksPerSecond;
    if (!entity.ContainsKey("actionStatus") && remainTicks == 0 && passedTicks == 0)
        actionStatus = ActionStatus::COMPLETED;
}

void ActionProgressComponent::SetActionStartDate(const Date& date) {
    _startDate = date;
    _entity.Set("actionStartDate", date.ToString());
}

} // namespace Core::Component
