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

// Tells what a building is and does: up to three values, and a few words.
class FacilityInfoWindowView : public TownWindow {
    COMPONENT(FacilityInfoWindowView)
public:
    using Facility = Engine::Ptr<CoreManager::Town::UserFacilityModel>;

    // The callback runs when the window has gone, and gives the touches back. Where characters propose the
    // building, the window leads to them.
    void OpenFacilityInfoWindow(const Facility& facility, bool isFriendTown, bool isSuggestChara,
                                Callback callback);

    void OnCreated() override;

protected:
    virtual void InitState() {} // what else there is to show
    virtual std::string GetEffectTopArena() const { return {}; }
    virtual std::string GetEffectCenterArena() const { return {}; }

private:
    struct Effect {
        std::string Title, Value;
        bool IsSilver = false;
    };
    std::vector<Effect> GetEffects() const;

    Engine::Ref<Engine::Image> m_facilityIcon;
    Engine::Ref<Engine::Label> m_facilityName, m_facilityLevel, m_facilityEffectDscription;
    std::vector<Engine::Ref<Engine::SceneObject>> m_effects; // each with Title, Coin and Value
    Engine::Ref<Engine::Button> m_rightButton;
    AssetPlace<Engine::Picture> m_icon{*this};

    Facility m_userFacilityModel;
};

// The arena tells of the player's battles there.
class FacilityInfoWindowArenaView : public FacilityInfoWindowView {
    COMPONENT(FacilityInfoWindowArenaView)
protected:
    void InitState() override;
    std::string GetEffectTopArena() const override;
    std::string GetEffectCenterArena() const override;

private:
    Engine::Ref<Engine::Image> m_logo;
    AssetPlace<Engine::Picture> m_logoPicture{*this};
};

} // namespace Gui::Town
