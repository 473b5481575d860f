#include "battle/units/BattleScreen.h"

#include "engine/ProgramWide.h"

namespace Gui::Battle {

namespace {

struct Screens {
    BattleScreen Headless;
    Engine::Ref<BattleScreen> Shown;
    bool IsHeadless = false;
};

Screens& All() {
    static Engine::ProgramWide<Screens> s_screens;
    return s_screens.Get();
}

} // namespace

BattleScreen& BattleScreen::Current() {
    Screens& screens = All();
    if (screens.IsHeadless) return screens.Headless;
    BattleScreen* shown = screens.Shown.Get();
    return shown ? *shown : screens.Headless;
}

void BattleScreen::SetCurrent(BattleScreen& screen, const Engine::Object& owner) {
    All().Shown = Engine::Ref<BattleScreen>(&screen, owner);
}

void BattleScreen::SetHeadless(bool isHeadless) {
    All().IsHeadless = isHeadless;
}

bool BattleScreen::IsHeadless() {
    return All().IsHeadless;
}

} // namespace Gui::Battle
