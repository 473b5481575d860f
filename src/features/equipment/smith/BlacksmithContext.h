#pragma once

#include "engine/Ptr.h"
#include "scenes/ScreenContext.h"

namespace CoreManager::Equipment {
struct UserEquipmentModel;
}

namespace Gui::Blacksmith {

class BlacksmithView;

// The workshop in which equipment is made, enhanced and sold. Open begins with the choice between the three,
// the others with one of them:
//
//     BlacksmithContext::Open(MoveScenePoint::Home);
//     BlacksmithContext::OpenSell(MoveScenePoint::Quest, [] { ... the quests are back ... });
class BlacksmithContext : public ScreenContext<BlacksmithContext> {
    COMPONENT(BlacksmithContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BLACKSMITH;
    static constexpr auto Point = MoveScenePoint::BlacksmithTop;

    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using Returned = std::function<void(const UserEquipment& enhanced)>; // as it is by then

    static void OpenLevelupList(const ScreenName& from);
    static void OpenLevelupOf(const ScreenName& from, const UserEquipment& equipment, Returned returned);
    static void OpenSell(const ScreenName& from, Callback returned);
    static void OnlyDevelop(); // the crafting page, once the scene stands: it leads past the choice

    static BlacksmithView& View(); // for the scene's own pages

    void StartCommand() override;

private:
    Engine::Ref<BlacksmithView> m_view;
};

} // namespace Gui::Blacksmith
