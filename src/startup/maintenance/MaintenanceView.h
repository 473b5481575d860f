#pragma once

#include "startup/maintenance/MaintenanceCheckManager.h"

namespace Engine {
class Button;
class Label;
class OpacityGroup;
} // namespace Engine

namespace Gui::Maintenance {

// The screen shown during maintenance. It gives the reason and lets the player check whether it is over.
class MaintenanceView : public Core::BaseBehaviour {
    COMPONENT(MaintenanceView)
public:
    void OnStart() override;
    void BackToGame();

private:
    Engine::Routine Open();
    void MaintenanceCheckStart();
    void MaintenanceCheckFinished(MaintenanceResultType result,
                                  const Engine::Ptr<MaintenanceInfoModel>& info);
    void OpenFinished();
    void OnClickRecheck();
    void OnClickTwitter();

    Engine::Ref<Engine::OpacityGroup> m_window;
    Engine::Ref<Engine::Label> m_maintenanceInfo;
    Engine::Ref<Engine::Button> m_confirmButton, m_twitterButton;
};

} // namespace Gui::Maintenance
