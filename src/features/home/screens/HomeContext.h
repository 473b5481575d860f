#pragma once

#include "features/home/screens/HomeCommand.h"
#include "framework/GameBaseContext.h"

#include <string>

namespace Gui {

// The home screen. It waits hidden while another screen is open beside it:
//
//     if (HomeCommand* home = HomeContext::Command()) home->UnloadViewAndAssets();
class HomeContext : public Core::GameBaseContext<HomeContext> {
    COMPONENT(HomeContext)
public:
    static HomeCommand* Command() { return Instance() ? &Instance()->m_command : nullptr; }
    static void AddUnloadList(const std::string& bundleName) { HomeCommand().AddUnloadList(bundleName); }

    void Init() override;
    void NotifyDestroy() override;
    void ActiveScene(bool isActive) override;

private:
    HomeCommand m_command;
};

} // namespace Gui
