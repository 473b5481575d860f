#pragma once

#include "engine/draw/Picture.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <array>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
} // namespace Engine

namespace Gui {
class CommonHeaderCanvasView;
class PopupWindowBase;
class SpSkillActionWaitTimeGauge;
} // namespace Gui

namespace Gui::Barrack {

class CharacterPreviewBanner;

// The card on the left, and three pages to leaf through on the right.
class CharacterPreviewDetailView : public Core::BaseBehaviour {
    COMPONENT(CharacterPreviewDetailView)
public:
    enum class CharacterPreviewPageType : int32_t { Skill, Proposal, ExSkill };

    void OpenCharacterPreviewDetailView(const CoreManager::Character::UserCharacterModel& character);
    void CloseCharacterPreviewWindow();

private:
    using Banner = Engine::Ref<CharacterPreviewBanner>;

    void ResetSlideWindow(CharacterPreviewPageType pageType);
    void SetInfoPanel(); // shows the page of m_pageIndex
    void TurnPage(int32_t by);
    void InitContent(const CoreManager::Character::UserCharacterModel& character);
    void ShowSkills(const CoreManager::Character::UserCharacterModel& character);

    static constexpr float LeftSlidePosition = -1000, RightSlidePosition = 1000; // out of sight

    Engine::Ref<CommonHeaderCanvasView> m_header;
    Engine::Ref<Engine::SceneObject> m_leftWindow, m_rightWindow;
    Engine::Ref<Engine::Image> m_characterImage, m_characterTypeImage;
    std::vector<Engine::Ref<Engine::SceneObject>> m_rarities; // stars
    Engine::Ref<Engine::Label> m_characterName, m_characterDescription, m_pageName;
    Engine::Ref<Engine::Button> m_characterInfoButton;
    Engine::Ref<PopupWindowBase> m_characterDescriptionWindow;
    Banner m_skillBanner, m_proposalFacilityBanner, m_proposalEquipmentBanner;
    std::vector<Banner> m_spSkillBanners, m_exSkillBanner, m_awakeningSkillBanner;
    Engine::Ref<SpSkillActionWaitTimeGauge> m_spSkillWaitTime;
    Engine::Ref<Engine::OpacityGroup> m_InfoPanelCG;
    Engine::Ref<Engine::Button> m_leftArrow, m_rightArrow;
    std::vector<Engine::Ref<Engine::SceneObject>> m_pages; // in the order of their type

    AssetSlot<Engine::Picture> m_card{*this};
    int32_t m_pageIndex = 0;
    Engine::Tween m_fade;
};

} // namespace Gui::Barrack
