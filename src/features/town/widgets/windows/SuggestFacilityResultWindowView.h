#pragma once

#include "features/town/records/UserFacilityModel.h"
#include "features/town/widgets/windows/TownWindow.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Town {

// Shows the result of a proposal: a new building, a higher level, or progress towards the next level.
class SuggestFacilityResultWindowView : public TownWindow {
    COMPONENT(SuggestFacilityResultWindowView)
public:
    using Facility = Engine::Ptr<CoreManager::Town::UserFacilityModel>;

    // `before` is null for a new building. The callback runs when the player closes this window, or the
    // facility window that was opened from it.
    void OpenSuggestFacilityInfoWindow(const Facility& after, const Facility& before, bool isSuggestChara,
                                       Callback callback);

    void OnCreated() override;

private:
    Engine::Ref<Engine::Image> m_facilityIcon;
    Engine::Ref<Engine::Label> m_title, m_facilityLevel, m_facilityEffectDscription;
    Engine::Ref<Engine::Button> m_rightButton;
    AssetSlot<Engine::Picture> m_icon{*this};

    Facility m_afterUserFacilityModel;
    bool m_isSuggestChara = false;
};

} // namespace Gui::Town
