#include "features/raid/screens/top/RaidWinAnimationController.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Image.h"
#include "engine/figure/Figure.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "framework/IAssetBundles.h"
#include "framework/WithTimeout.h"
#include "ui/animation/AnimationEventReceiver.h"
#include "ui/effects/Afterglow.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidWinAnimationController, Core::BaseBehaviour, FIELD("director", director),
               FIELD("receiver", eventReceiver), FIELD("party", characters), FIELD("ground", background),
               FIELD("screen", screenButton));

void RaidWinAnimationController::ShowBackground(const Engine::Ptr<Engine::Picture>& backgroundSprite) {
    Host().SetActive(true);
    background->SetSprite(backgroundSprite);
    for (const auto& character : characters) character->Host().Parent()->SetActive(false); // and its shadow
}

void RaidWinAnimationController::Initialize(const Characters& userCharacters,
                                            const Engine::Ptr<Engine::Picture>& backgroundSprite,
                                            Callback onFinish) {
    Afterglow::FadeOutLastFrame();
    ShowBackground(backgroundSprite);
    Listen(screenButton, [this, onFinish = std::move(onFinish)] {
        Afterglow::FadeOutLastFrame();
        Host().SetActive(false);
        onFinish();
    });
    eventReceiver->OnStringEvent = [this](const std::string& animName) { PlaySDAnimations(animName); };

    const size_t count = std::min(userCharacters.size(), characters.size());
    m_figuresToLoad = count; // OnLoaded counts down, perhaps already during the loop below
    if (count == 0) return director->Play("Play");
    for (size_t i = 0; i < count; ++i) LoadCharacterSD(i, userCharacters[i]->MainMaster->CharacterAssetname);
}

// A figure that can't be loaded in time doesn't delay the animation.
void RaidWinAnimationController::LoadCharacterSD(size_t index, int32_t assetName) {
    const std::string name = Engine::Format(AssetBundleNameConst::AssetName_CharacterSkeleton, assetName);
    RaidTopContext::AddUnloadList(name);
    const Callback countDown = Core::WithTimeout(this, [this] { OnLoaded(); }); // runs only once
    Core::IAssetBundles::Current().GetAsset(
        name, name, Engine::FigureAsset::Kind,
        IfAlive([this, index, countDown](const Engine::Ptr<Engine::Object>& loaded) {
            Engine::Figure& figure = *characters[index];
            figure.SetCharacter(std::dynamic_pointer_cast<Engine::FigureAsset>(loaded.Shared()));
            figure.Host().Parent()->SetActive(static_cast<bool>(figure.Character()));
            if (figure.Character()) figure.Play("idle_battle", /*isLooping=*/true); // until all are loaded
            countDown();
        }),
        countDown);
}

void RaidWinAnimationController::OnLoaded() {
    if (--m_figuresToLoad > 0) return;
    PlaySDAnimations("walk_battle");
    director->Play("Play");
}

void RaidWinAnimationController::PlaySDAnimations(const std::string& animName) {
    for (const auto& character : characters)
        if (character->Character()) character->Play(animName, /*isLooping=*/true);
}

} // namespace Gui::RaidTop
