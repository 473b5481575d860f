#pragma once

#include "framework/GameBaseContext.h"
#include "player/UserManager.h"
#include "startup/title/TitleService.h"

namespace Gui {

class TitleView;

// Where every run of the game begins, and every return to the title.
class TitleContext : public Core::GameBaseContext<TitleContext> {
    COMPONENT(TitleContext)
public:
    void StartCommand() override;

    // Opens the download, and behind it the tutorial or the home screen.
    void GameStart(CoreManager::User::UserType userType);

    TitleService service;
    Engine::Ref<TitleView> view;
};

} // namespace Gui
