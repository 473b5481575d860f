#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <vector>

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// Previews an obtainable character at its highest level: card, stats and skill (the part CharacterDetail).
class GachaBannerCharacterDetailPopup : public Core::BaseBehaviour {
    COMPONENT(GachaBannerCharacterDetailPopup)
public:
    using UnloadListAction = AssetSlotBase::UnloadListAction;

    void OnCreated() override;
    void Open(int32_t characterId, const UnloadListAction& addUnloadList) {
        Open(std::vector{characterId}, addUnloadList);
    }
    // Opens several characters to page through. `isAwakened` shows their awakened cards where they exist.
    void Open(std::vector<int32_t> characterIds, const UnloadListAction& addUnloadList,
              bool isAwakened = false);
    int32_t GetNowIndexCharaId() const { return m_characterIds.at(m_index); }

private:
    void Refresh();
    void TurnPage(size_t by);
    void Close();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Button> m_prevButton, m_nextButton, m_closeButton;
    std::vector<Engine::Ref<Engine::SceneObject>> m_rarityTransforms;
    Engine::Ref<Engine::Image> m_characterImage;
    Engine::Ref<Engine::Label> potensialText, m_titleText, m_nameText, m_hpText, m_atkText, m_defText,
        m_skillNameText, m_skillDescriptionText;
    AssetSlot<Engine::Picture> m_card{*this};
    std::vector<int32_t> m_characterIds;
    size_t m_index = 0;
    bool m_isAwakened = false;
    UnloadListAction m_addUnloadList;
};

} // namespace Gui
