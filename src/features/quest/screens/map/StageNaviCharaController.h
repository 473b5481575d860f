#pragma once

#include "features/character/widgets/MapNavigator.h"

namespace Gui::Quest {

class StagePointHandler;

// The navigator between the quests of an area.
class StageNaviCharaController : public MapNavigator {
    COMPONENT(StageNaviCharaController)
public:
    void OpenNaviChara(const StagePointHandler& point); // puts the navigator there

    // To the last of these points. Unhurried, it walks through all of them.
    void MoveNaviCharacter(const std::vector<Engine::Ref<StagePointHandler>>& path, bool isHurried,
                           Callback callback);
    int32_t GetQuestIndex() const { return m_questIndex; } // of the place where it stands

private:
    int32_t m_questIndex = 0;
};

} // namespace Gui::Quest
