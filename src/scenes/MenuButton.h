#pragma once

#include "engine/input/Pointer.h"
#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Gui {

// A button of the menu bar. Its pictures come out of the bundle "home_ui_image".
class MenuButton : public Core::BaseBehaviour, public Engine::ClickListener {
    COMPONENT(MenuButton)
public:
    void LoadPictures(const Callback& next); // goes on as well when one is missing
    void ReleasePictures();

    void SetOpen(bool isOpen); // else it is grey, carries a lock and tells what opens it
    void OnClick(const Engine::Pointer&) override;
    void ShowBadge(bool isShown);
    void SetActive(bool isActive);
    Engine::Button& GetButton() const { return *m_button; }

private:
    void LoadImage(const Engine::Ref<Engine::Image>& image, const std::string& asset, const Callback& next);

    Engine::Ref<Engine::Button> m_button;
    Engine::Ref<Engine::Image> m_background, m_face;
    std::string m_backgroundAsset, m_faceAsset;
    Engine::Ref<Engine::SceneObject> m_lockIcon, m_badge;
    std::string m_lockedHint;
    bool m_isOpen = true;
};

} // namespace Gui
