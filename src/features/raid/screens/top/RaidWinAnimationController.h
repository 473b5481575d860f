#pragma once

#include "engine/draw/Picture.h"
#include "framework/BaseBehaviour.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Animator;
class Button;
class Figure;
class Image;
} // namespace Engine

namespace Gui {
class AnimationEventReceiver;
}

namespace Gui::RaidTop {

// The party celebrates a defeated boss, until the player taps the screen.
class RaidWinAnimationController : public Core::BaseBehaviour {
    COMPONENT(RaidWinAnimationController)
public:
    using Characters = std::vector<Engine::Ptr<CoreManager::Character::UserCharacterModel>>;

    // Covers the screen with the background only. Called before the loading window closes, so that the next
    // boss isn't seen yet.
    void ShowBackground(const Engine::Ptr<Engine::Picture>& backgroundSprite);
    void Initialize(const Characters& userCharacters, const Engine::Ptr<Engine::Picture>& backgroundSprite,
                    Callback onFinish);

private:
    void LoadCharacterSD(size_t index, int32_t assetName);
    void OnLoaded();
    void PlaySDAnimations(const std::string& animName);

    Engine::Ref<Engine::Animator> director;
    Engine::Ref<AnimationEventReceiver> eventReceiver;
    std::vector<Engine::Ref<Engine::Figure>> characters; // by position in the party
    Engine::Ref<Engine::Image> background;
    Engine::Ref<Engine::Button> screenButton;
    size_t m_figuresToLoad = 0;
};

} // namespace Gui::RaidTop
