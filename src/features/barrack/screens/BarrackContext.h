#pragma once

#include "features/deck/widgets/DeckSettingOptions.h"
#include "records/CharacterTypes.h"
#include "scenes/ScreenContext.h"

namespace Gui::Barrack {

class BarrackView;

// Voice lines of the barrack's keeper, by their numbers.
enum class KeeperVoiceLine : int32_t {
    Strengthen = 1,
    LevelupBegins = 2,
    GrownStronger = 3,
    Awaken = 4,
    EvolutionBegins = 5,
    Awakened = 6
};

// The scene for managing characters, their equipment and their decks. Open shows its menu. The other
// functions open a single page; leaving it returns to the previous screen, where the callback runs:
//
//     BarrackContext::OpenEquipmentOf(MoveScenePoint::FriendTop, character,
//                                     [this](const auto& last) { OpenCharacterDetail(last); });
class BarrackContext : public ScreenContext<BarrackContext> {
    COMPONENT(BarrackContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BARRACK;
    static constexpr auto Point = MoveScenePoint::BarrackTop;

    using UserCharacter = DeckSettingOptions::UserCharacter;
    using Returned = std::function<void(const UserCharacter& last)>; // the character shown last

    // In these two, `then` runs as soon as the list has opened, not when the player returns.
    static void OpenLevelupList(const ScreenName& from, Callback then = {});
    static void OpenEvolutionList(const ScreenName& from, Callback then = {});
    static void OpenCharacterList(const ScreenName& from, Core::BattleActionType only, Callback whenBack);
    static void OpenRelease(const ScreenName& from, Callback whenBack);

    static void OpenDetailOf(const ScreenName& from, const UserCharacter& character);
    // From there the player can go on to the equipment of other characters. Leaving then closes all of them
    // at once, unless `isStepByStep` is set.
    static void OpenEquipmentOf(const ScreenName& from, const UserCharacter& character, Returned whenBack,
                                bool isStepByStep = false);
    // Opens one deck, the decks for the three rounds of a player battle, or the two decks of a boss event.
    static void OpenDeckFormation(const ScreenName& from, const DeckSettingOptions& options);

    // For the scene's own pages. Without `back`, the back button returns to the previous screen. The view
    // gives access to the other pages.
    static void SetHeaderInfo(const std::string& title, Callback back = {});
    static BarrackView& View();
    static void OpenPage(const ScreenName& from, Callback page);
    static void Say(KeeperVoiceLine words);

    // The codes of the characters that fight for the player in the arena, as of the last
    // PlayerBattleManager::GetOpenList; empty before the first. Has no caller yet.
    static std::vector<std::string> GetPlayerBattleDeckCharacters();

    void StartCommand() override;

private:
    Engine::Ref<BarrackView> m_view;
};

} // namespace Gui::Barrack
