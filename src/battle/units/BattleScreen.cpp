#include "battle/units/BattleScreen.h"

#include "engine/ProgramWide.h"

namespace Gui::Battle {

namespace {

struct Screens {
    BattleScreen Silent;
    Engine::Ref<BattleScreen> Shown;
    bool IsSilent = false;
};

Screens& All() {
    static Engine::ProgramWide<Screens> s_screens;
    return s_screens.Get();
}

} // namespace

BattleScreen& BattleScreen::Current() {
    Screens& screens = All();
    if (screens.IsSilent) return screens.Silent;
    BattleScreen* shown = screens.Shown.Get();
    return shown ? *shown : screens.Silent;
}

void BattleScreen::SetCurrent(BattleScreen& screen, const Engine::Object& owner) {
    All().Shown = Engine::Ref<BattleScreen>(&screen, owner);
}

void BattleScreen::SetSilent(bool isSilent) {
    All().IsSilent = isSilent;
}

bool BattleScreen::IsSilent() {
    return All().IsSilent;
}

} // namespace Gui::Battle
