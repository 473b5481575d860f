#pragma once

#include "engine/Ptr.h"
#include "scenes/ScreenContext.h"

namespace CoreManager::Equipment {
struct UserEquipmentModel;
}

namespace Gui::Blacksmith {

class BlacksmithView;

// Voice lines of the blacksmith, by their numbers. The names say when they are heard.
enum class SmithVoiceLine : int32_t {
    CraftingOpened = 1,
    RecipeChosen = 2,
    Crafted = 3,
    EnhancingOpened = 4,
    PieceChosen = 5, // to be enhanced
    Enhanced = 6
};

// The workshop, where equipment is made, enhanced and sold. Open starts with a menu of the three, the other
// functions go straight to one of them:
//
//     BlacksmithContext::Open(MoveScenePoint::Home);
//     BlacksmithContext::OpenSell(MoveScenePoint::Quest, [] { ... the quests are back ... });
class BlacksmithContext : public ScreenContext<BlacksmithContext> {
    COMPONENT(BlacksmithContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BLACKSMITH;
    static constexpr auto Point = MoveScenePoint::BlacksmithTop;

    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using Returned = std::function<void(const UserEquipment& enhanced)>; // in its new state

    static void OpenLevelupList(const ScreenName& from);
    static void OpenLevelupOf(const ScreenName& from, const UserEquipment& equipment, Returned returned);
    static void OpenSell(const ScreenName& from, Callback returned);
    static void OpenDevelopPage(); // only while this screen is open; closing the page leaves the screen

    // For the scene's own pages
    static BlacksmithView& View();
    static void Say(SmithVoiceLine line);

    void StartCommand() override;

private:
    Engine::Ref<BlacksmithView> m_view;
};

} // namespace Gui::Blacksmith
