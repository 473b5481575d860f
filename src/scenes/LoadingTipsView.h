#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <string>
#include <vector>

namespace Engine {
class Image;
class OpacityGroup;
class Picture;
} // namespace Engine

namespace Gui {

// A hint in the loading window: a picture from the bundle of the same name.
class LoadingTipsView : public Core::BaseBehaviour {
    COMPONENT(LoadingTipsView)
public:
    void OpenTipsView(const std::vector<std::string>& names); // shows a random one
    void CloseTipsView(float delay);
    void ResetTipsView(); // hides it at once

private:
    void LoadTipsImage(const std::string& name);

    Engine::Ref<Engine::OpacityGroup> m_tipsCG;
    Engine::Ref<Engine::Image> tipsImage;
    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Tween m_fadeTween;
    float m_fadeinTimer = 0.2f;
    float m_fadeoutTimer = 0.5f;
};

} // namespace Gui
