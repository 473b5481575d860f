#include "features/home/popups/AdRewardPopup.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/advertising/AdRewardUtils.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeUiView.h"
#include "features/item/records/ItemMasterModel.h"
#include "framework/ServerTimer.h"
#include "records/Rarity.h"
#include "texts/CommonMessages.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/NumberStringUtils.h"
#include "ui/lists/ScrollHelper.h"

namespace Gui {

COMPONENT_TYPE(AdRewardCellItems, Core::BaseBehaviour, FIELD("icon", _iconSource),
               FIELD("icons", _iconParent), FIELD("rarity", _rarityLabel));
COMPONENT_TYPE(AdRewardPopup, PopupWindowBase, FIELD("watch", _watchButton), FIELD("wait", _buttonText),
               FIELD("watchText", _watchText), FIELD("cell", _cellSource), FIELD("cells", _cellParent),
               FIELD("scroll", _scroll));
COMPONENT_TYPE(AdRewardResultPopup, PopupWindowBase, FIELD("icon", _icon), FIELD("text", _text));

using Engine::Format;

namespace {

void Explain(const std::string& message, const std::string& title = {}) {
    AlertPopupManager::Show(message, {.Title = title, .Button = MessageConstants::Button_Close});
}

std::string TitleOf(const CoreManager::Equipment::EquipmentMainMasterModel& equipment) {
    return Format("★{0} {1}", Core::StarsOf(equipment.EquipmentRarity), equipment.EquipmentName);
}

// Shows a reward on a tile. A tap describes it.
template <class Reward> void SetReward(CommonCharacterIconHandler& icon, const Reward& reward) {
    if (const auto& character = reward.CharacterMainMaster)
        icon.SetCharacterInfo(character, HomeContext::AddUnloadList, [id = character->CharacterId] {
            HomeContext::Command()->OpenCharacterInfoView(id);
        });
    else if (const auto& equipment = reward.EquipmentMainMaster)
        icon.SetEquipmentInfo(*equipment, HomeContext::AddUnloadList,
                              [text = TitleOf(*equipment)] { Explain(text); });
    else if (const auto& item = reward.ItemMainMaster)
        icon.SetItemInfo(*item, HomeContext::AddUnloadList,
                         [item] { Explain(item->ItemText, item->ItemName); });
}

} // namespace

void AdRewardCellItems::Setup(const std::vector<Reward>& rewards) {
    for (const Reward& reward : rewards) {
        Engine::SceneObject& copy = _iconSource->Host().Copy(_iconParent);
        copy.SetActive(true);
        SetReward(*copy.GetComponent<CommonCharacterIconHandler>(), *reward);
    }
    _rarityLabel->SetText(Format("★{0}", Core::StarsOf(rewards.front()->Rarity)));
}

void AdRewardPopup::OnCreated() {
    Listen(_watchButton, [this] { Watch(); });
}

void AdRewardPopup::Open(const CoreManager::Advertising::AdvertisingDataModel& model) {
    _masterId = model.MasterId;
    _receivableDate = model.ReceivableDate;
    _watched = false;
    Open();
    CreateList(model.Lineup);
    SetButtonText();
    _timerUpdater = Engine::Timers::Every(this, /*seconds=*/1, [this](int64_t) { SetButtonText(); });
    ScrollHelper::SetScrollVerticalNormalizedPosition(*_scroll, ScrollVerticalNormalizedPosition::Top);
}

void AdRewardPopup::CreateList(const std::vector<AdRewardCellItems::Reward>& lineup) {
    for (const auto& cell : _cellParent->GetComponentsBelow<AdRewardCellItems>()) cell->Host().Destroy();

    // The map sorts the groups by their keys: characters first, then the most stars.
    std::map<std::pair<bool, int32_t>, std::vector<AdRewardCellItems::Reward>> groups;
    for (const auto& reward : lineup) {
        const bool isCharacter = reward->CharacterMainMaster != nullptr;
        groups[{!isCharacter, -Core::StarsOf(reward->Rarity)}].push_back(reward);
    }

    for (const auto& [key, rewards] : groups) {
        Engine::SceneObject& copy = _cellSource->Host().Copy(_cellParent);
        copy.SetActive(true);
        copy.GetComponent<AdRewardCellItems>()->Setup(rewards);
    }
}

void AdRewardPopup::SetButtonText() {
    const std::string waitTime =
        _receivableDate.empty() ? "" : Core::ServerTimer::Instance()->GetRemainderDateString(_receivableDate);
    const bool canWatch = waitTime.empty();
    _watchButton->SetInteractable(canWatch);
    _watchText->Host().SetActive(canWatch);
    _buttonText->Host().SetActive(!canWatch);
    _buttonText->SetText(Format(MessageConstants::CmWatchableDateFormat, waitTime));
}

void AdRewardPopup::Watch() {
    _watched = true;
    Close();
}

void AdRewardPopup::OnClose() {
    PopupWindowBase::OnClose();
    _timerUpdater.Dispose();
    if (!_watched) return;
    AdRewardUtils::ShowAd([masterId = _masterId] {
        if (!HomeContext::Service()) return; // home was closed during the video
        HomeContext::Service()->RequestGetWatchReward(masterId, [](const auto& reward) {
            if (const auto home = HomeContext::UiView()) home->OpenAdRewardResult(reward);
        });
    });
}

void AdRewardResultPopup::Open(const CoreManager::Advertising::AdvertisingWatchRewardModel& model) {
    Open();
    SetReward(*_icon, model);
    std::string name;
    if (const auto& character = model.CharacterMainMaster)
        name = Format("{0} {1}", character->Nickname, character->CharacterName);
    else if (model.EquipmentMainMaster)
        name = TitleOf(*model.EquipmentMainMaster);
    else if (model.ItemMainMaster)
        name = model.ItemMainMaster->ItemName;
    _text->SetText(name + " " + NumberStringUtils::ToItemDisplayString(model.Amount));
}

} // namespace Gui
