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

// What a watched video may give, of one rarity.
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

// Offers a reward for watching a video: first the characters, then all else, the rarest first. Until the next
// video may be watched, its button counts down.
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
    Engine::Ref<Engine::Label> _buttonText, _watchText; // why not, or what it does
    Engine::Ref<AdRewardCellItems> _cellSource;         // hidden; copied for each group
    Engine::Ref<Engine::SceneObject> _cellParent;
    Engine::Ref<Engine::ScrollView> _scroll;
    Engine::Subscription _timerUpdater;
    int32_t _masterId = 0;
    std::string _receivableDate;
    bool _watched = false; // the button has been pressed
};

// What the video gave. It lies in the present box.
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
