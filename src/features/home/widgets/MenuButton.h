#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <string>

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Gui {

// A button of the menu bar. Its pictures come from the bundle "home_ui_image".
class MenuButton : public Core::BaseBehaviour {
    COMPONENT(MenuButton)
public:
    void LoadPictures(const Callback& next); // continues even if one is missing
    void ReleasePictures();

    void SetOpen(bool isOpen); // otherwise it is grey, with a lock if it has one
    void ShowBadge(bool isShown);
    void SetActive(bool isActive);
    Engine::Button& GetButton() const { return *m_button; }

private:
    Engine::Ref<Engine::Button> m_button;
    Engine::Ref<Engine::Image> m_background, m_face;
    std::string m_backgroundAsset, m_faceAsset;
    AssetSlot<Engine::Picture> m_backgroundPicture{*this}, m_facePicture{*this};
    Engine::Ref<Engine::SceneObject> m_lockIcon, m_badge;
};

} // namespace Gui
