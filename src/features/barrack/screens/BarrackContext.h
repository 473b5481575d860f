#pragma once

#include "features/deck/widgets/DeckSettingOrder.h"
#include "records/CharacterTypes.h"
#include "scenes/ScreenContext.h"

namespace Gui::Barrack {

class BarrackView;

// What its keeper says, by the voice's numbers.
enum class KeeperWords : int32_t {
    Strengthen = 1,
    LevelupBegins = 2,
    GrownStronger = 3,
    Awaken = 4,
    EvolutionBegins = 5,
    Awakened = 6
};

// The scene in which the player looks after characters, what they wear and in which decks they fight. Open
// begins with its menu, the others with one page, which leads back to the screen that has asked for it. What
// is to happen there is up to that one:
//
//     BarrackContext::OpenEquipmentOf(MoveScenePoint::FriendTop, character,
//                                     [this](const auto& last) { OpenCharacterDetail(last); });
class BarrackContext : public ScreenContext<BarrackContext> {
    COMPONENT(BarrackContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BARRACK;
    static constexpr auto Point = MoveScenePoint::BarrackTop;

    using UserCharacter = DeckSettingOrder::UserCharacter;
    using Returned = std::function<void(const UserCharacter& last)>; // whom the player saw last

    static void OpenLevelupList(const ScreenName& from, Callback then = {});
    static void OpenEvolutionList(const ScreenName& from, Callback then = {});
    static void OpenCharacterList(const ScreenName& from, Core::BattleActionType only, Callback returned);
    static void OpenRelease(const ScreenName& from, Callback returned);

    static void OpenDetailOf(const ScreenName& from, const UserCharacter& character);
    // From there the player may go on to whoever wears a piece. The way back leads past them, unless it is to
    // be step by step.
    static void OpenEquipmentOf(const ScreenName& from, const UserCharacter& character, Returned returned,
                                bool isStepByStep = false);
    // The members of one deck, of the three rounds of a player battle and of the two decks of a boss event.
    static void OpenDeckFormation(const ScreenName& from, const DeckSettingOrder& order);

    // For the scene's own pages. Without a way back of its own, the button leads to where the player came
    // from. The view knows the other pages.
    static void SetHeaderInfo(const std::string& title, Callback back = {});
    static BarrackView& View();
    static void OpenPage(const ScreenName& from, Callback page);
    static void Say(KeeperWords words);

    void StartCommand() override;

private:
    Engine::Ref<BarrackView> m_view;
};

} // namespace Gui::Barrack
