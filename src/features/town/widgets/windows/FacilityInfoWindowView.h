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

// Describes a building with up to three values and a short text.
class FacilityInfoWindowView : public TownWindow {
    COMPONENT(FacilityInfoWindowView)
public:
    using Facility = Engine::Ptr<CoreManager::Town::UserFacilityModel>;

    // If isSuggestChara is set, a button replaces this window with a list of the characters that propose the
    // building. The callback runs when the player closes the window or the list, and must enable input again.
    void OpenFacilityInfoWindow(const Facility& facility, bool isFriendTown, bool isSuggestChara,
                                Callback callback);
    void ReopenFacilityInfoWindow() { Open(m_callback); } // as it was. Has no caller yet.

    void OnCreated() override;

protected:
    virtual void InitState() {} // shows further contents
    virtual std::string GetEffectTopArena() const { return {}; }
    virtual std::string GetEffectCenterArena() const { return {}; }

private:
    struct Effect {
        std::string Title, Value;
        bool IsSilver = false;
    };
    std::vector<Effect> GetEffects() const;
    std::vector<Effect> GetStatusEffects() const;

    Engine::Ref<Engine::Image> m_facilityIcon;
    Engine::Ref<Engine::Label> m_facilityName, m_facilityLevel, m_facilityEffectDscription;
    std::vector<Engine::Ref<Engine::SceneObject>> m_effects; // each with Title, Coin and Value
    Engine::Ref<Engine::Button> m_rightButton;
    AssetSlot<Engine::Picture> m_icon{*this};

    Facility m_userFacilityModel;
};

// The arena's window also shows the player's medals, wins and losses.
class FacilityInfoWindowArenaView : public FacilityInfoWindowView {
    COMPONENT(FacilityInfoWindowArenaView)
protected:
    void InitState() override;
    std::string GetEffectTopArena() const override;
    std::string GetEffectCenterArena() const override;

private:
    Engine::Ref<Engine::Image> m_logo;
    AssetSlot<Engine::Picture> m_logoPicture{*this};
};

} // namespace Gui::Town
