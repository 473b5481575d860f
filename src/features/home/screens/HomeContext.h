#pragma once

#include "features/home/screens/HomeCommand.h"
#include "features/home/screens/HomeService.h"
#include "framework/GameBaseContext.h"

#include <string>

namespace Gui {

class HomeUiView;
class HomeView;

// The home screen. It stays loaded but hidden while another screen is open, except during battles:
//
//     if (HomeCommand* home = HomeContext::Command()) home->UnloadViewAndAssets();
class HomeContext : public Core::GameBaseContext<HomeContext> {
    COMPONENT(HomeContext)
public:
    // Null if home isn't loaded.
    static Engine::Ref<HomeView> View();
    static Engine::Ref<HomeUiView> UiView();
    static HomeCommand* Command() { return Instance() ? &Instance()->m_command : nullptr; }
    static HomeService* Service() { return Instance() ? &Instance()->m_service : nullptr; }
    static bool IsLeavingBlocked(); // until the bonus after the tutorial is taken
    static void ResetSideMenu();    // closes it without animation
    static void CloseSideMenu();    // with animation, if it is open
    static void AddUnloadList(const std::string& bundleName) { HomeCommand().AddUnloadList(bundleName); }

    void Init() override;
    void StartCommand() override;
    void NotifyDestroy() override;
    void ActiveScene(bool isActive) override;

private:
    static void OpenMenu();

    HomeCommand m_command;
    HomeService m_service;
    Engine::Ref<HomeView> m_view;
    Engine::Ref<HomeUiView> m_uiView;
};

} // namespace Gui
