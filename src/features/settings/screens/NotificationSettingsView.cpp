#include "features/settings/screens/NotificationSettingsView.h"

#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "ui/buttons/TogglePair.h"

namespace Gui::OtherSetting {

COMPONENT_TYPE(NotificationSettingsView, PopupWindowBase, FIELD("stamina", staminaToggle),
               FIELD("equipment", equipDevelopToggle), FIELD("expedition", expeditionToggle),
               FIELD("limitedQuest", limitQuestToggle), FIELD("gold", goldCollectToggle));
COMPONENT_TYPE(AdSettingView, PopupWindowBase, FIELD("enable", _adEnableToggle));

using Core::EasySaveKeyConst;
using Kind = LocalNotification::LocalNotificationType;

namespace {

// In the order of NotificationSettingsView::Toggles
constexpr std::array Kinds{Kind::StaminaMax, Kind::EquipmentCreate, Kind::ExpeditionFinish,
                           Kind::LimitedQuestStart, Kind::CollectGoldMax};

} // namespace

std::array<Engine::Ref<TogglePair>, 5> NotificationSettingsView::Toggles() const {
    return {staminaToggle, equipDevelopToggle, expeditionToggle, limitQuestToggle, goldCollectToggle};
}

void NotificationSettingsView::OnCreated() {
    Initialize();
    const auto toggles = Toggles();
    for (size_t index = 0; index < toggles.size(); ++index)
        toggles[index]->AddListener(this,
                                    [this, kind = Kinds[index]](bool isOn) { settings.Set(kind, isOn); });
}

void NotificationSettingsView::Initialize() {
    settings = LocalNotification::NotificationSettingsModel::GetSettings();
    const auto toggles = Toggles();
    for (size_t index = 0; index < toggles.size(); ++index)
        toggles[index]->SetIsOn(settings.IsOn(Kinds[index]));
}

void NotificationSettingsView::OnOpen() {
    PopupWindowBase::OnOpen();
    Initialize();
}

void NotificationSettingsView::OnClose() {
    PopupWindowBase::OnClose();
    settings.SaveSettings();
}

void AdSettingView::OnCreated() {
    _adEnableToggle->SetIsOn(Core::EasySaveUtils::LoadData(EasySaveKeyConst::ES_Advertise_Enabled, true));
    _adEnableToggle->AddListener(
        this, [](bool isOn) { Core::EasySaveUtils::SaveData(isOn, EasySaveKeyConst::ES_Advertise_Enabled); });
}

} // namespace Gui::OtherSetting
