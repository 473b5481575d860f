#include "battle/rules/ArmySkillGauge.h"
#include "battle/units/SkillCommands.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Beginning.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

using Gui::Battle::BattlePlayBaseView;
using Gui::Battle::BattleState;
using Gui::Battle::CharacterBase;

// Every hero shows all that he can do: his EX skill as the fight begins, his own skill alone and together
// with the others', special skills as they come up. Run by hand, with tests/flashes.
class FlashTrial : public testing::TestWithParam<std::tuple<const char*, bool, int>> {
protected:
    static constexpr int FirstHero = 101;

    static std::filesystem::path FiveHeroes(int five) {
        std::vector<Beginning> heroes;
        int hero = FirstHero + five * 5;
        for (const int newcomer : {136, 117, 101, 105, 123})
            heroes.push_back({"characters.json", RowOf(newcomer, 1, 0), RowOf(hero++, 60, 5)});
        return ContentWith(heroes);
    }

private:
    static std::string RowOf(int hero, int level, int limitBreaks) {
        return "\"masterId\": " + std::to_string(hero) + ", \"level\": " + std::to_string(level) +
               ", \"exp\": 0, \"skillLevel\": 1, \"awakeningCount\": 0, \"exceedLimitCount\": " +
               std::to_string(limitBreaks);
    }
};

TEST_P(FlashTrial, DISABLED_OfSkills) {
    const auto& [kind, isFast, five] = GetParam();
    LocalServer server(FiveHeroes(five));
    Tourist somebody(server, Engine::Window::Formats[0]);
    somebody.ComeHome();
    Battles fights(somebody);
    fights.Start(kind);
    if (isFast) somebody.Tap("Buttons/Speed");
    const auto isOn = [] { return BattlePlayBaseView::BattlePlayStatus == BattleState::InBattle; };
    somebody.WaitUntil("the fight has begun", isOn);
    const auto use = [&](const Engine::Ref<CharacterBase>& hero) {
        if (!hero || hero->IsDead()) return;
        hero->SkillGauge->SetSkillInfo(1000);
        fights.View().Commands->SkillOnclickCheck(hero->posIndex);
    };
    for (const auto& hero : fights.View().CharaList->GetMainAliveArmies()) {
        use(hero);
        for (int i = 0; i < 10 && (i < 2 || CharacterBase::ArmySkilling); ++i) somebody.Wait(0.5f);
    }
    for (int i = 0; i < 20 && isOn(); ++i) {
        for (const auto& hero : fights.View().CharaList->GetMainAliveArmies()) use(hero);
        somebody.Wait(1);
    }
    if (isOn()) fights.WeakenEnemies();
    somebody.Wait(10);
}

INSTANTIATE_TEST_SUITE_P(Heroes, FlashTrial,
                         testing::Combine(testing::Values("Fight/Quest", "Fight/Players", "Fight/Raid",
                                                          "Fight/Boss"),
                                          testing::Bool(), testing::Range(0, 8)));

} // namespace
} // namespace Play
