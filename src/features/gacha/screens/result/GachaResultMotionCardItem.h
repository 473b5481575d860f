#pragma once

#include "features/gacha/records/GachaResultModel.h"
#include "framework/BaseBehaviour.h"
#include "framework/sound/SeType.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Animator;
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Gacha {

// A card that turns over.
class GachaResultMotionCardItem : public Core::BaseBehaviour {
    COMPONENT(GachaResultMotionCardItem)
public:
    using Result = Engine::Ptr<CoreManager::Gacha::GachaResultModel>;
    using DetailAction = std::function<void(const Result& result)>;

    void Init(const Result& result, Core::Rarity shownRarity, const DetailAction& detailAction);
    const Result& GetResult() const { return m_result; }

    bool IsResultCardLoaded() const { return m_isLoaded; } // or failed to load
    bool IsFakeCover() const { return m_result->Rarity() != m_fakeRarity; }
    bool IsOpenComplete() const { return m_openedCard; }

    void Show();
    void ShowStepUp(); // trembles, as a sign that it is rarer than it looks
    void ShowTruth();  // shows the real rarity
    void Open();
    void StopAnimating();          // hiding and showing the card won't restart it
    void OpenAtOnce();             // without animation, with its badge
    void AddEffect(bool isAtOnce); // the badge for new characters or duplicates
    void SetEnableDisplayDetailButton(bool isEnabled);

    // Called by the animation
    void OpenCardComplete();
    void PlaySe(Core::SeType type);

private:
    void ShowBack(Core::Rarity rarity);
    void LoadFront();

    Engine::Ref<Engine::Animator> m_animator;
    Engine::Ref<Engine::Image> m_cardBackImage, m_cardFrontImage, m_cardFrontItemImage, m_flash;
    Engine::Ref<Engine::SceneObject> m_cardStepUp, newImage, limitBreakImage;
    Engine::Ref<Engine::Label> m_limitBreakCount;
    Engine::Ref<Engine::Button> m_button;

    AssetSlot<Engine::Picture> m_front{*this};
    Result m_result;
    Core::Rarity m_fakeRarity = Core::Rarity::NON;
    bool m_isLoaded = false, m_openedCard = false;
};

} // namespace Gui::Gacha
