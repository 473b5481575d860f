#pragma once

#include "engine/Event.h"
#include "features/advertising/records/AdvertisingRecords.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Label;
class ScrollView;
} // namespace Engine

namespace Gui {

class CommonCharacterIconHandler;

// The possible rewards of one rarity for watching a video.
class AdRewardCellItems : public Core::BaseBehaviour {
    COMPONENT(AdRewardCellItems)
public:
    using Reward = Engine::Ptr<CoreManager::Advertising::AdvertisingRewardLineupModel>;
    void Setup(const std::vector<Reward>& rewards);

private:
    Engine::Ref<CommonCharacterIconHandler> _iconSource; // hidden; copied for each reward
    Engine::Ref<Engine::SceneObject> _iconParent;
    Engine::Ref<Engine::Label> _rarityLabel;
};

// Offers a reward for watching a video, and lists the possible ones: characters before all else, the rarest
// first. The button counts down until the next video can be watched.
class AdRewardPopup : public PopupWindowBase {
    COMPONENT(AdRewardPopup)
public:
    using PopupWindowBase::Open;
    void Open(const CoreManager::Advertising::AdvertisingDataModel& model);

    void OnCreated() override;

protected:
    void OnClose() override;

private:
    void CreateList(const std::vector<AdRewardCellItems::Reward>& lineup);
    void SetButtonText();
    void Watch();

    Engine::Ref<Engine::Button> _watchButton;
    Engine::Ref<Engine::Label> _buttonText, _watchText; // the countdown, or the button's label
    Engine::Ref<AdRewardCellItems> _cellSource;         // hidden; copied for each group
    Engine::Ref<Engine::SceneObject> _cellParent;
    Engine::Ref<Engine::ScrollView> _scroll;
    Engine::Subscription _timerUpdater;
    int32_t _masterId = 0;
    std::string _receivableDate;
    bool _watched = false; // the button has been pressed
};

// Shows the reward for a video, which is in the present box.
class AdRewardResultPopup : public PopupWindowBase {
    COMPONENT(AdRewardResultPopup)
public:
    using PopupWindowBase::Open;
    void Open(const CoreManager::Advertising::AdvertisingWatchRewardModel& model);

private:
    Engine::Ref<CommonCharacterIconHandler> _icon;
    Engine::Ref<Engine::Label> _text;
};

} // namespace Gui
