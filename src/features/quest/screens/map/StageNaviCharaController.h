#pragma once

#include "features/character/widgets/MapNavigator.h"

namespace Gui::Quest {

class StagePointHandler;

// The navigator that walks between the quests of an area.
class StageNaviCharaController : public MapNavigator {
    COMPONENT(StageNaviCharaController)
public:
    void OpenNaviChara(const StagePointHandler& point); // puts the navigator there

    // Moves to the last of these points, walking past all the others unless isHurried is set.
    void MoveNaviCharacter(const std::vector<Engine::Ref<StagePointHandler>>& path, bool isHurried,
                           Callback callback);
    int32_t GetQuestIndex() const { return m_questIndex; } // of the quest where the navigator stands

private:
    int32_t m_questIndex = 0;
};

} // namespace Gui::Quest
