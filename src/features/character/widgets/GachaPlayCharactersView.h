#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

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

// Presents characters over the whole screen, one after the other. Each goes with a tap on the button "next",
// which is there once all of them has been told. A routine awaits it:
//
//     co_await m_newcomers->Open(results, MyContext::AddUnloadList);
class GachaPlayCharactersView : public Core::BaseBehaviour {
    COMPONENT(GachaPlayCharactersView)
public:
    using Results = std::vector<Engine::Ptr<CoreManager::Gacha::GachaResultModel>>; // of the player's own
    using UnloadListAction = AssetPlaceBase::UnloadListAction;

    Engine::Routine Open(Results models, UnloadListAction addUnloadList);

protected:
    using Character = CoreManager::Character::UserCharacterModel;

    virtual void Reset() = 0; // hides what the preview will show
    virtual Engine::Routine Preview(const Character& character, const UnloadListAction& addUnloadList) = 0;

    Engine::Ref<Engine::Image> m_characterImage; // as large as the screen
    Engine::Ref<Engine::Button> nextButton;

private:
    void LoadImage(int32_t characterAssetName, const UnloadListAction& addUnloadList);

    AssetPlace<Engine::Picture> m_picture{*this};
    bool isCharacterLoading = false, m_isSeen = false;
};

} // namespace Gui
