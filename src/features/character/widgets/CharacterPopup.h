#pragma once

// The game does not use this file yet.

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Image;
class Picture;
} // namespace Engine

namespace Gui {

// A small popup with a character's large picture (the part CharacterPopup).
class CharacterPopup : public Core::BaseBehaviour {
    COMPONENT(CharacterPopup)
public:
    void SetCharacterImage(int32_t characterAssetName);
    void UnloadCharacterImage(); // otherwise it is unloaded together with the screen

private:
    Engine::Ref<Engine::Image> m_characterImage;
    std::string m_assetName;
    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
};

} // namespace Gui
