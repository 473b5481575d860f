#pragma once

#include "engine/time/Tween.h"
#include "features/gacha/screens/UIGachaModels.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine
namespace Gui {
class StandingCharacter;
}

namespace Gui::Gacha {

class CmGachaButtonHandler;
class GachaButtonHandler;
class GachaLimitedPeriod;
class ItemGachaButtonHandler;
class PointGachaButtonHandler;
class TicketGachaButtonHandler;

// The page of one gacha: pictures that change by themselves, the period, and the draw buttons.
class GachaPageView : public Core::BaseBehaviour {
    COMPONENT(GachaPageView)
public:
    using MenuItem = Engine::Ptr<UIGachaMenuItemModel>;
    using GachaButton = Engine::Ptr<CoreManager::Gacha::GachaButtonModel>;

    void Init(const MenuItem& entry);
    bool IsInitComplete() const { return m_isInitComplete; }

    void OnCreated() override;
    void OnEnabled() override; // what the player owns may have changed

private:
    using Picture = Engine::Ptr<Engine::Picture>;

    void InitContentsImage();
    Engine::Routine ShowWhenLoaded();
    void Load(const std::string& bundle, const std::string& asset, std::function<void(const Picture&)> put);
    void SetPeriodText();

    // The pictures
    bool HasMultipleContents() const { return m_contentImages.size() > 1; }
    void ShowArrows(bool isShown);
    void Turn(size_t by);
    void UpdateContentImage(float fadeTime);
    void BlendInto(const Picture& picture, float fadeTime);
    Engine::Routine FadeAndTurn(float fadeTime);
    std::vector<int32_t> FeaturedCharacterIds() const; // in the current picture
    std::string Words() const;
    void ShowFeaturedCharacters(); // and the texts

    // The buttons
    void ShowButtons(bool isShown);
    void SetContents();
    GachaButton ButtonFor(bool isSingle) const; // null if there is none
    GachaButton TicketButton() const;
    void OnClickLineup();

    Engine::Ref<Engine::Image> m_image, m_imageBefore; // the new picture fades in over the last one
    Engine::Ptr<Engine::Picture> m_loadingImage;       // shown until the page's own are loaded
    std::vector<Engine::Ref<StandingCharacter>> m_featuredCharacters; // in front of the picture
    Engine::Ref<Engine::Label> m_name, m_words;                       // on the picture
    Engine::Ref<Engine::Label> m_periodText;
    Engine::Ref<GachaButtonHandler> m_gachaButtons;
    Engine::Ref<PointGachaButtonHandler> m_pointGachaButtons;
    Engine::Ref<TicketGachaButtonHandler> m_ticketGachaButtons;
    Engine::Ref<ItemGachaButtonHandler> m_itemGachaButtons;
    Engine::Ref<CmGachaButtonHandler> m_cmGachaButtons;
    Engine::Ref<GachaLimitedPeriod> m_gachaLimitedPeriod;
    Engine::Ref<Engine::Button> m_charaDetailButton, m_lineupButton, m_prevButton, m_nextButton;

    MenuItem m_gachaMenuItem;
    std::vector<Picture> m_contentImages; // in the banners' order; null if not loaded
    Picture m_gachaUnitIconImage;         // of the item that a draw costs
    size_t m_currentPageIndex = 0;
    int m_pendingLoads = 0;
    Engine::RoutineHandle m_loading, m_fade;
    Engine::Tween m_blend;
    bool m_isInitComplete = false;
};

} // namespace Gui::Gacha
