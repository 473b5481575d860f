#pragma once

#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Engine {
class Button;
class Image;
} // namespace Engine
namespace CoreManager::Character {
struct CharacterMainMasterModel;
}

namespace Gui {

// The square tile that shows a character wherever the game lists them (the part CharacterIcon).
class CommonCharacterIconHandler : public Core::BaseBehaviour {
    COMPONENT(CommonCharacterIconHandler)
public:
    using UnloadListAction = std::function<void(const std::string& bundleName)>;

    // Without an action a tap does what it did before.
    void SetCharacterInfo(const CoreManager::Character::CharacterMainMasterModel& character,
                          const UnloadListAction& addUnloadList, Callback tapAction = {});
    void SetMaskSelected(bool isShown);

private:
    Engine::Ref<Engine::Button> m_charTapEvent;
    Engine::Ref<Engine::Image> m_characterImage, m_base, m_frame, m_attribute, m_battleType;
    std::vector<Engine::Ref<Engine::SceneObject>> m_starImages;
    Engine::Ref<Engine::SceneObject> m_selectMask;
    std::string m_asset; // what was asked for last
};

} // namespace Gui
