#pragma once

#include "engine/Ptr.h"
#include "features/barrack/detail/BarrackCharacterDetailInfoView.h"
#include "ui/SlidingPage.h"

namespace Gui {
class ImageToggleViewHandler;
}

namespace Gui::Barrack {

class BarrackCharacterImageHandler;
class BarrackCharacterLoyaltyInfoView;
class BarrackCharacterSkillInfoView;

// The details of an owned character: its card on the left, three pages to leaf through on the right.
class BarrackCharacterDetailView : public SlidingPage {
    COMPONENT(BarrackCharacterDetailView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Returned = std::function<void(const UserCharacter& character)>;

    void OnCreated() override;
    void OpenCharacterDetailView(const UserCharacter& character, Returned returned);

private:
    enum class CharacterDetailPanel : int32_t { Detail, Skill, Loyalty };

    void Show(const UserCharacter& character); // stays on the page that was open
    void SetInfoPanel();
    void TurnPage(int32_t by);
    void ReActiveArrow();
    void CloseCharacterDetailView();

    void OpenGrowthPage(BarrackCharacterDetailInfoView::GrowthPage page);
    void Leave(const std::function<void(const Returned& showAgain)>& open);

    Engine::Ref<BarrackCharacterImageHandler> m_characterImageHandler;
    Engine::Ref<BarrackCharacterDetailInfoView> m_characterDetailInfoView;
    Engine::Ref<BarrackCharacterSkillInfoView> barrackCharacterSkillInfoView;
    Engine::Ref<BarrackCharacterLoyaltyInfoView> barrackCharacterLoyaltyInfoView;
    Engine::Ref<Engine::OpacityGroup> m_InfoPanelCG;
    Engine::Ref<Engine::Label> m_pageName;
    std::vector<Engine::Ref<ImageToggleViewHandler>> m_pageViewPoints;
    Engine::Ref<Engine::Button> m_leftArrow, m_rightArrow, m_helpButton;

    UserCharacter m_selectedUserCharacter;
    Returned m_returned;
    int32_t m_pageIndex = 0;
    Engine::Tween m_fade;
};

} // namespace Gui::Barrack
