#pragma once

#include "engine/Event.h"
#include "framework/BaseBehaviour.h"
#include "records/CampaignType.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

// The icon of a boost or discount, with the time left. It disappears when the time is up.
class BoostIconHandler : public Core::BaseBehaviour {
    COMPONENT(BoostIconHandler)
public:
    void SetUserBoostIcon(const std::string& start,
                          const std::string& end); // the player's own experience boost
    void SetCampaignBoostIcon(Core::CampaignType type, const std::string& start, const std::string& end);
    void UpdateTimeText();

private:
    void SetBoostIcon(const char* assetName, const std::string& start, const std::string& end);

    Engine::Ref<Engine::Label> m_boostTime;
    Engine::Ref<Engine::Image> m_boostIcon;
    AssetSlot<Engine::Picture> m_picture{*this};
    std::string m_start, m_end;
};

// All active boosts, side by side.
class BoostView : public Core::BaseBehaviour {
    COMPONENT(BoostView)
public:
    void InitBoostView();

private:
    BoostIconHandler& Add();

    Engine::Ref<BoostIconHandler> m_icon; // hidden; copied for each boost
    std::vector<Engine::Ref<BoostIconHandler>> m_icons;
    Engine::Subscription m_disposable;
};

} // namespace Gui
