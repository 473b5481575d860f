#pragma once

#include "features/town/records/UserFacilityModel.h"
#include "features/town/widgets/windows/TownWindow.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Town {

// What has become of a proposal: a new building, a larger one, or one that is nearer to its next level.
class SuggestFacilityResultWindowView : public TownWindow {
    COMPONENT(SuggestFacilityResultWindowView)
public:
    using Facility = Engine::Ptr<CoreManager::Town::UserFacilityModel>;

    // Nothing was there before a new building. The callback runs when the window has gone; touches are off
    // then.
    void OpenSuggestFacilityInfoWindow(const Facility& after, const Facility& before, bool isSuggestChara,
                                       Callback callback);

    void OnCreated() override;

private:
    Engine::Ref<Engine::Image> m_facilityIcon;
    Engine::Ref<Engine::Label> m_title, m_facilityLevel, m_facilityEffectDscription;
    Engine::Ref<Engine::Button> m_rightButton;
    AssetPlace<Engine::Picture> m_icon{*this};

    Facility m_afterUserFacilityModel;
    bool m_isSuggestChara = false;
};

} // namespace Gui::Town
