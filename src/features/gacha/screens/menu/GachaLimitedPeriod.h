#pragma once

#include "features/gacha/records/UserGachaLimitModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
}

namespace Gui::Gacha {

// How long a gacha stays open that is open to this player alone. For any other it is hidden.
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
