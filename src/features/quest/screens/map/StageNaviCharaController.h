#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace Engine {
class Figure;
}

namespace Gui::Quest {

class StagePointHandler;

// The player's leader, who stands on the map and walks from quest to quest.
class StageNaviCharaController : public Core::BaseBehaviour {
    COMPONENT(StageNaviCharaController)
public:
    void OpenNaviChara(const StagePointHandler& point); // puts the navigator there
    void AppearChara();
    void DisappearChara(Callback callback = {});
    void CloseCharacter(); // at once

    // To the last of these points. Unhurried, it walks through all of them; input stays off after that: the
    // window that opens gives it back.
    void MoveNaviCharacter(const std::vector<Engine::Ref<StagePointHandler>>& path, bool isHurried,
                           Callback callback);
    int32_t GetQuestIndex() const { return m_questIndex; } // of the place where it stands

private:
    void LoadNaviChara();
    void PlayMotion(const char* motion);

    Engine::Ref<Engine::SceneObject> m_naviCharaOffset;
    Engine::Ref<Engine::Figure> m_naviChara;
    int32_t m_questIndex = 0;
    Engine::Tween m_scaling;
};

} // namespace Gui::Quest
