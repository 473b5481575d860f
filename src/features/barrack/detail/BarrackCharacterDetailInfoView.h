#pragma once

#include "features/character/widgets/BaseCharacterInfoView.h"
#include "framework/sound/CharacterVoiceType.h"

#include <map>

namespace Gui::Barrack {

// The first page of a character's details: its stats, voice and description, and buttons for making it
// stronger.
class BarrackCharacterDetailInfoView : public BaseCharacterInfoView {
    COMPONENT(BarrackCharacterDetailInfoView)
public:
    enum class GrowthPage { Levelup, Evolution, Item, Arts };
    std::function<void(GrowthPage page)> Chosen;

    void OnCreated() override;
    void SetCharacterInfo(const UserCharacter& characterModel,
                          const UnloadListAction& addUnloadList) override;
    void ShowGrowthButtons(bool isShown);
    void ResetCharaDescriptionPanel();

private:
    void LoadVoice(int32_t assetName);
    void PlayVoice();
    void ShowDescription(bool isShown);

    Engine::Ref<Engine::Button> m_voiceButton, m_charaDescriptionOpenButton, m_charaDescriptionCloseButton;
    Engine::Ref<Engine::OpacityGroup> m_charaDescriptionCanvasGroup;
    Engine::Ref<Engine::Label> m_charaDescription;
    Engine::Ref<Engine::Button> m_qualityButton, m_itemButton, m_evolutionButton, m_buildupButton;

    bool isDescriptionOpened = false;
    Engine::Tween m_characterDescriptionTweener;
    Core::CharacterVoiceType m_playingVoiceType{};
    int32_t m_playingVoiceIndex = -1; // -1: none
};

} // namespace Gui::Barrack
