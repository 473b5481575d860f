#pragma once

#include "framework/GameBaseContext.h"
#include "player/UserManager.h"
#include "startup/title/TitleService.h"

namespace Gui {

class TitleView;

// The root of the title screen, where the game starts after each launch and each return to the title.
class TitleContext : public Core::GameBaseContext<TitleContext> {
    COMPONENT(TitleContext)
public:
    void StartCommand() override;

    // Opens the download screen, which goes on to the tutorial or the home screen.
    void GameStart(CoreManager::User::UserType userType);

    TitleService service;
    Engine::Ref<TitleView> view;
};

} // namespace Gui
