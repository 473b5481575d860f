#pragma once

#include "engine/time/Routine.h"
#include "features/loginBonus/records/LoginBonusModel.h"
#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::CampaignLoginbonus {

// Shows a window for each campaign login bonus, one after another.
class CampaignLoginBonusView : public Core::GameBaseView {
    COMPONENT(CampaignLoginBonusView)
public:
    void InitiallizeFromService();

private:
    Engine::Routine StartFlow();
    void SetCampaignLoginBonusData(const CoreManager::LoginBonus::LoginBonusModel& bonus);

    Engine::Ref<Engine::SceneObject> m_windowOffset;
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_title, m_mainText, m_num;
    Engine::Ref<Engine::Button> m_okButton;
};

} // namespace Gui::CampaignLoginbonus
