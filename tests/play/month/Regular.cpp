#include "tests/play/month/Regular.h"

#include "battle/session/PlayManageSingleton.h"
#include "engine/time/Clock.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/battle/flow/Battles.h"

#include <algorithm>

namespace Play {

using namespace CoreManager;

Regular::Regular(LocalServer& server) : Tourist(server, Engine::Window::Formats[0]) {}

void Regular::ComeBack(int64_t date) {
    constexpr int64_t Day = 24 * 3600, Japan = 9 * 3600;
    const int64_t now = Engine::Clock::DeviceMilliseconds() / 1000;
    if (date > now) Engine::Clock::Pass(static_cast<double>(date - now));
    const int64_t today = (date + Japan) / Day;
    if (std::exchange(m_today, today) == today) return Wait(1);
    if (Core::Library<User::UserManager>()) Gui::LoadSceneHelper::ReturnToTitle();
    ComeHome();
}

int Regular::CountTickets() {
    int count = 0;
    for (const auto& item : Belongings().UserItems)
        if (item->MainMaster && item->MainMaster->ItemKind == Core::ItemType::GachaTicket)
            count += item->Count;
    return count;
}

void Regular::Do(const std::string& purpose, const std::function<void()>& action) {
    const int silver = UserInfo().Gold, crystals = UserInfo().TotalGem(), tickets = CountTickets();
    action();
    Sums& sums = Account[purpose];
    ++sums.Times;
    sums.Silver += UserInfo().Gold - silver;
    sums.Crystals += UserInfo().TotalGem() - crystals;
    sums.Tickets += CountTickets() - tickets;
}

User::PlayerModel& Regular::Belongings() {
    return User::Player();
}

User::UserInfoModel& Regular::UserInfo() {
    return *Belongings().UserInfo;
}

int Regular::CountOf(int32_t itemId) {
    for (const auto& item : Belongings().UserItems)
        if (item->ItemId == itemId) return item->Count;
    return 0;
}

Regular::Heroes Regular::Strongest(size_t count) {
    Heroes all = Belongings().UserCharacters;
    std::erase_if(all, [](const Hero& hero) {
        return std::ranges::any_of(Belongings().UserExpeditions, [&](const auto& journey) {
            return std::ranges::find(journey->DeckCharacterCds, hero->ObjectCd) !=
                   journey->DeckCharacterCds.end();
        });
    });
    std::ranges::stable_sort(all, std::greater(), [](const Hero& hero) { return hero->Total(); });
    if (all.size() > count) all.resize(count);
    return all;
}

Regular::Heroes Regular::Team() {
    constexpr int Protects = 1, Heals = 5; // battle types
    Heroes all = Strongest(1000), team;
    // Potential counts more than what has already been spent on a character.
    std::ranges::stable_sort(all, std::greater(), [](const Hero& hero) { return hero->MainMaster->Rarity; });
    const auto take = [&](size_t upTo, auto fits) {
        for (const Hero& hero : all)
            if (team.size() < upTo && fits(hero->MainMaster->BattleUnitType) &&
                std::ranges::find(team, hero) == team.end())
                team.push_back(hero);
    };
    take(1, [](int type) { return type == Protects; });
    take(2, [](int type) { return type == Heals; });
    take(5, [](int type) { return type != Protects && type != Heals; });
    return team;
}

int Regular::StrengthOf(const Heroes& heroes) {
    int sum = 0;
    for (const Hero& hero : heroes) sum += hero->Total();
    return sum;
}

int Regular::LevelOf(const Heroes& heroes) {
    int sum = 0;
    for (const Hero& hero : heroes) sum += hero->Level;
    return sum / std::max(static_cast<int>(heroes.size()), 1);
}

Regular::Codes Regular::CodesOf(const Heroes& heroes) {
    Codes codes;
    for (const Hero& hero : heroes) codes.push_back(hero->ObjectCd);
    return codes;
}

void Regular::TapNextButton() {
    Wait(1);
    for (const char* button : {"Tips/Canvas/Viewer/Window/Close", "Frame/Confirm", "Window/Next"})
        if (Sees(button)) return Tap(button);
}

bool Regular::Fight(const char* scene) {
    Battles fights(*this);
    fights.Open(scene);
    if (!std::exchange(m_isAutoPlayOn, true)) {
        Tap("Buttons/Auto");
        Tap("Buttons/Speed");
    }
    const auto isAt = [](const char* place) { return Engine::Stage::Current().GetScenes().IsLoaded(place); };
    LowestHealth = 1;
    WaitUntil(
        "the fight is over",
        [&] {
            if (isAt(scene))
                LowestHealth = std::min(LowestHealth, fights.View().CharaList->GetArmyTotalHpRate());
            return isAt("BattleResult") || isAt("RaidBattleResult");
        },
        400);
    const bool isWon =
        Gui::Battle::PlayManageSingleton::Instance().BattleResultStatus == Core::BattleResultStatus::WIN;
    for (int taps = 0; isAt("BattleResult") || isAt("RaidBattleResult"); ++taps) {
        if (taps > 60) throw std::runtime_error("the result of the battle can't be closed");
        TapNextButton();
    }
    TapNextButton(); // the menu shows hints the first time
    return isWon;
}

} // namespace Play
