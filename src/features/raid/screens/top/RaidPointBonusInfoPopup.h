#pragma once

#include "features/raid/screens/top/RaidTopViewModel.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Label;
}

namespace Gui::RaidTop {

// With whom a battle brings more damage points. A touch shows the character.
class RaidPointBonusInfoPopup : public PopupWindowBase {
    COMPONENT(RaidPointBonusInfoPopup)
public:
    void CreateBonusList(const std::string& eventName, const std::vector<RaidPointBoostViewModel>& models);

private:
    void CreateCharacterList(const RaidPointBoostViewModel& model);
    Engine::SceneObject& Add(const Engine::Ref<Engine::SceneObject>& rowTemplate,
                             Engine::SceneObject& parent);

    Engine::Ref<Engine::Label> eventNameText;
    Engine::Ref<Engine::SceneObject> contentWindow, unitsTemplete, descriptionItemTemplate, characterTemplete,
        caution;
    std::vector<Engine::Ref<Engine::SceneObject>> m_rows;
};

} // namespace Gui::RaidTop
