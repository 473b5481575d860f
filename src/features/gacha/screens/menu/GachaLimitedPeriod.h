#pragma once

#include "features/gacha/records/UserGachaLimitModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
}

namespace Gui::Gacha {

// Counts down to the end of a gacha's personal period. Hidden for gachas without one.
class GachaLimitedPeriod : public Core::BaseBehaviour {
    COMPONENT(GachaLimitedPeriod)
public:
    using Limit = Engine::Ptr<CoreManager::Gacha::UserGachaLimitModel>;

    void Setup(const Limit& limit);

    static std::string GetPeriodText(const std::string& endDate);

private:
    void UpdateText();

    Engine::Ref<Engine::Label> m_periodText;
    Limit m_gachaLimitModel;
};

} // namespace Gui::Gacha
