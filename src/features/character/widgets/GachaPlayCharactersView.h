#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace CoreManager::Gacha {
struct GachaResultModel;
}

namespace Engine {
class Image;
class Picture;
} // namespace Engine

namespace Gui {

// Presents characters full screen, one after the other. At the end of each presentation, the button "next"
// appears and leads on to the next character. Await it in a routine:
//
//     co_await m_newcomers->Open(results, MyContext::AddUnloadList);
class GachaPlayCharactersView : public Core::BaseBehaviour {
    COMPONENT(GachaPlayCharactersView)
public:
    using Results = std::vector<Engine::Ptr<CoreManager::Gacha::GachaResultModel>>; // of owned characters
    using UnloadListAction = AssetSlotBase::UnloadListAction;

    Engine::Routine Open(Results models, UnloadListAction addUnloadList);

protected:
    using Character = CoreManager::Character::UserCharacterModel;

    virtual void Reset() = 0; // hides what the preview will show
    virtual Engine::Routine Preview(const Character& character, const UnloadListAction& addUnloadList) = 0;

    Engine::Ref<Engine::Image> m_characterImage; // fills the screen
    Engine::Ref<Engine::Button> nextButton;

private:
    void LoadImage(int32_t characterAssetName, const UnloadListAction& addUnloadList);

    AssetSlot<Engine::Picture> m_picture{*this};
    bool isCharacterLoading = false, m_isSeen = false;
};

} // namespace Gui
