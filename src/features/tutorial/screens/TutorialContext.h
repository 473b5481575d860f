#pragma once

#include "framework/GameBaseContext.h"

namespace Gui::Tutorial {

// The screen where a new player starts, and returns to after each of the first battles, until the town opens.
class TutorialContext : public Core::GameBaseContext<TutorialContext> {
    COMPONENT(TutorialContext)
public:
    void StartCommand() override;
};

} // namespace Gui::Tutorial
