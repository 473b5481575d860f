#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

#include <map>
#include <string>
#include <vector>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// Celebrates what characters have gained: somebody new, limit breaks, a higher skill (the part
// CharacterGain). Each has a page, and a tap turns it.
//
//     m_gains->Remember(); // before the server is asked
//     m_gains->Play(characterIds, AddUnloadList, [this] { ... all is seen ... });
class CharacterGainView : public Core::BaseBehaviour {
    COMPONENT(CharacterGainView)
public:
    using UnloadListAction = AssetPlaceBase::UnloadListAction;

    void Remember();
    // Those of these characters that stand higher than when they were remembered; at once when none does.
    void Play(const std::vector<int32_t>& characterIds, const UnloadListAction& addUnloadList, Callback done);

private:
    using Character = Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel>;
    struct Standing {
        int32_t ExceedLimitCount = 0, ExSkillLevel = 0, AwakeningSkillLevel = 0;
    };
    struct Page {
        Character Who;
        std::string Title;
    };

    void TurnPage();
    void Close();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Image> m_figure;
    Engine::Ref<Engine::Label> m_title, m_name;
    Engine::Ref<Engine::Button> m_next; // the whole screen
    AssetPlace<Engine::Picture> m_picture{*this};

    std::map<int32_t, Standing> m_before; // by master id
    std::vector<Page> m_pages;            // still to come, the last one first
    UnloadListAction m_addUnloadList;
    Callback m_done;
};

} // namespace Gui
