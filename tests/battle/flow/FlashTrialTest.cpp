#include "battle/rules/ArmySkillGauge.h"
#include "battle/units/SkillCommands.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/NewPlayerChange.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

using Gui::Battle::BattlePlayBaseView;
using Gui::Battle::BattleState;
using Gui::Battle::CharacterBase;

// Plays every skill of every character: the EX skill at the start, the character's own skill alone and
// together with the others', and special skills as they come up. Run by hand, with tests/flashes.
class FlashTrial : public testing::TestWithParam<std::tuple<const char*, bool, int>> {
protected:
    // Five of the forty characters, each with a different one of the 24 special skills, whose ids come in
    // groups of four.
    static std::filesystem::path FiveHeroes(int five) {
        const std::tuple<const char*, int, int> newcomers[] = {{"@leader", 101, 31},
                                                               {"@turtle", 136, 11},
                                                               {"@squirrel", 117, 21},
                                                               {"@captain", 105, 41},
                                                               {"@stars", 123, 63}};
        std::vector<NewPlayerChange> changes;
        int number = five * 5;
        for (const auto& [name, hero, skill] : newcomers) {
            const int kind = number % 24;
            changes.push_back({"characters.json", RowOf(hero, 1, 0), RowOf(101 + number, 60, 5)});
            changes.push_back(
                {"equipSkills.json", std::string(name) + "-skill\", \"masterId\": " + std::to_string(skill),
                 std::string(name) +
                     "-skill\", \"masterId\": " + std::to_string((kind / 4 + 1) * 10 + kind % 4 + 1)});
            ++number;
        }
        return ContentWith(changes);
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
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    Battles fights(player);
    fights.Start(kind);
    if (isFast) player.Tap("Buttons/Speed");
    const auto isOn = [] { return BattlePlayBaseView::BattlePlayStatus == BattleState::InBattle; };
    player.WaitUntil("the fight has begun", isOn);
    const auto use = [&](const Engine::Ref<CharacterBase>& hero) {
        if (!hero || hero->IsDead()) return;
        hero->SkillGauge->SetSkillInfo(1000);
        fights.View().Commands->SkillOnclickCheck(hero->posIndex);
    };
    for (int i = 0; i < (isFast ? 8 : 16) && isOn(); ++i) player.Wait(1); // until special skills come up
    for (const auto& hero : fights.View().CharaList->GetMainAliveArmies()) {
        use(hero);
        for (int i = 0; i < 10 && (i < 2 || CharacterBase::ArmySkilling); ++i) player.Wait(0.5f);
    }
    for (int i = 0; i < 20 && isOn(); ++i) {
        for (const auto& hero : fights.View().CharaList->GetMainAliveArmies()) use(hero);
        player.Wait(1);
    }
    if (isOn()) fights.WeakenEnemies();
    player.Wait(10);
}

INSTANTIATE_TEST_SUITE_P(Heroes, FlashTrial,
                         testing::Combine(testing::Values("Fight/Quest", "Fight/Players", "Fight/Raid",
                                                          "Fight/Boss"),
                                          testing::Bool(), testing::Range(0, 8)));

} // namespace
} // namespace Play
