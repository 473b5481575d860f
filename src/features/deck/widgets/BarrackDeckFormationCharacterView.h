#pragma once

#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Label;
}

namespace Gui {

class CommonCharacterIconHandler;

// A member of a deck, with level and power, or a free place (the part DeckMember).
class BarrackDeckFormationCharacterView : public Core::BaseBehaviour {
    COMPONENT(BarrackDeckFormationCharacterView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UnloadListAction = std::function<void(const std::string& bundleName)>;

    void SetStageDeckMemberData(const UserCharacter& character, const UnloadListAction& addUnloadList);
    void SetBlankMemberData();
    void SetOpenDetailCallback(std::function<void(const UserCharacter& character)> callback) {
        m_openDetailCallback = std::move(callback);
    }
    CommonCharacterIconHandler& GetIconHandler() const { return *m_charaIcon; }

private:
    Engine::Ref<CommonCharacterIconHandler> m_charaIcon;
    Engine::Ref<Engine::Label> m_charaLevel, m_charaTotalFightPower;
    std::vector<Engine::Ref<Engine::SceneObject>> m_values; // hidden for a free place
    std::function<void(const UserCharacter& character)> m_openDetailCallback;
};

} // namespace Gui
