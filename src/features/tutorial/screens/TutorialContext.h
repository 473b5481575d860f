#pragma once

#include "framework/GameBaseContext.h"

namespace Gui::Tutorial {

// Where a new player begins, and comes back to after each of the first battles, until the town takes over.
class TutorialContext : public Core::GameBaseContext<TutorialContext> {
    COMPONENT(TutorialContext)
public:
    void StartCommand() override;
};

} // namespace Gui::Tutorial
