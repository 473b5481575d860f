#pragma once

#include "features/town/records/UserTownUnitModel.h"
#include "features/town/widgets/windows/TownWindow.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Town {

// A window with the result of a character's proposal. The game doesn't open these windows at present: the
// town shows the results as motions instead.
class ProposalResultWindow : public TownWindow {
    COMPONENT(ProposalResultWindow)
protected:
    void Open(const std::string& name, const std::string& description);

private:
    Engine::Ref<Engine::Label> m_name, m_description;
};

// The recipe for a piece of equipment, and a button that leads to the blacksmith.
class SuggestWeaponResultWindowView : public ProposalResultWindow {
    COMPONENT(SuggestWeaponResultWindowView)
public:
    void OpenSuggestWeaponResultWindow(const CoreManager::Town::UserTownUnitModel& unit);
    void OnCreated() override;

private:
    Engine::Ref<Engine::Image> m_facilityIcon; // of the equipment
    Engine::Ref<Engine::Button> m_rightButton;
    AssetSlot<Engine::Picture> m_icon{*this};
};

// A skill that has reached a higher level.
class NewSkillResultWindowView : public ProposalResultWindow {
    COMPONENT(NewSkillResultWindowView)
public:
    void OpenNewSkillResultWindow(const CoreManager::Town::UserTownUnitModel& unit);
};

} // namespace Gui::Town
