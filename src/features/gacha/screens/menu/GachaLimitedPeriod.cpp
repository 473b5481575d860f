#include "features/gacha/screens/menu/GachaLimitedPeriod.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "framework/ServerTimer.h"
#include "texts/GachaMessages.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaLimitedPeriod, Core::BaseBehaviour, FIELD("text", m_periodText));

namespace Texts = MessageConstants;

namespace {

int64_t SecondsUntil(const std::string& endDate) {
    return static_cast<int64_t>(
        (Core::ServerTimer::Parse(endDate) - Core::ServerTimer::Instance()->GetServerTimeNow())
            .TotalSeconds());
}

} // namespace

void GachaLimitedPeriod::Setup(const Limit& limit) {
    CancelCalls();
    m_gachaLimitModel = limit;
    Host().SetActive(static_cast<bool>(limit));
    if (!limit) return;
    UpdateText();
    CallRepeatedly(/*firstDelay=*/1, /*interval=*/1, [this] { UpdateText(); });
}

void GachaLimitedPeriod::UpdateText() {
    m_periodText->SetText(GetPeriodText(m_gachaLimitModel->EndDate));
}

std::string GachaLimitedPeriod::GetPeriodText(const std::string& endDate) {
    if (endDate.empty()) return Texts::LimitedGachaLoadFailure;
    const int64_t seconds = SecondsUntil(endDate);
    if (seconds <= 0) return Texts::LimitedGachaTimeEnd;
    return Engine::Format("{0}時間{1:00}分{2:00}秒", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

} // namespace Gui::Gacha
