#pragma once

#include "features/loginBonus/widgets/LoginBonusListViewController.h"

namespace Engine {
class Button;
}
namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Loginbonus {

// Shows today's reward until the player taps anywhere.
class BonusDescriptionViewController : public Core::BaseBehaviour {
    COMPONENT(BonusDescriptionViewController)
public:
    void SetLoginBonusInfo(const UILoginBonusModel& sheet);
    void OpenBonusDescriptionView(Callback closed);

private:
    Engine::Ref<CommonCharacterIconHandler> m_giftIcon;
    Engine::Ref<Engine::Image> m_charaCard; // replaces the icon if the reward is a character
    Engine::Ref<Engine::Label> m_numText, m_rewardTitleText, m_charaName, m_naviText;
    Engine::Ref<Engine::Button> m_screenButton;
    AssetSlot<Engine::Picture> m_card{*this};
};

} // namespace Gui::Loginbonus
