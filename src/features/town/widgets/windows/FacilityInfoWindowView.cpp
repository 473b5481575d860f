#include "features/town/widgets/windows/FacilityInfoWindowView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/ItemManager.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/Screens.h"
#include "texts/HomeMessages.h"

namespace Gui::Town {

using Core::FacilityEffectTypeExtention;
using Core::Library;
using CoreManager::Town::FacilityType;

COMPONENT_TYPE(FacilityInfoWindowView, TownWindow, FIELD("icon", m_facilityIcon),
               FIELD("name", m_facilityName), FIELD("level", m_facilityLevel), FIELD("effects", m_effects),
               FIELD("description", m_facilityEffectDscription), FIELD("right", m_rightButton));
COMPONENT_TYPE(FacilityInfoWindowArenaView, FacilityInfoWindowView, FIELD("logo", m_logo));

void FacilityInfoWindowView::OnCreated() {
    TownWindow::OnCreated();
    const auto openCharacters = [this] {
        const auto windows = Host().GetComponentInParents<TownWindows>();
        windows->suggestCharacterWindowView->OpenSuggestCharacterWindow(m_userFacilityModel, m_callback);
    };
    Listen(m_rightButton, [this, openCharacters] { Leave(openCharacters); });
}

void FacilityInfoWindowView::OpenFacilityInfoWindow(const Facility& facility, bool isFriendTown,
                                                    bool isSuggestChara, Callback callback) {
    m_userFacilityModel = facility;
    Open(std::move(callback));

    const auto& master = *facility->MainMaster;
    const auto town = Library<CoreManager::Town::TownManager>();
    m_icon.Show(town->GetFacilityAssetName(facility->FacilityId, /*isIcon=*/true),
                Screens::UnloadListOf(*this), IntoImage(m_facilityIcon));
    m_facilityName->SetText(master.Name);
    m_facilityLevel->SetText(
        Engine::Format(MessageConstants::HomeFacilityLevel_Label, facility->Level, master.MaxLevel));
    m_facilityEffectDscription->SetText(TownWindows::RemoveCarriageReturns(master.Caption));

    const std::vector<Effect> effects = GetEffects();
    for (size_t index = 0; index < m_effects.size(); ++index) {
        m_effects[index]->SetActive(index < effects.size());
        if (index >= effects.size()) continue;
        m_effects[index]->Find("Title")->GetComponent<Engine::Label>()->SetText(effects[index].Title);
        m_effects[index]->Find("Value")->GetComponent<Engine::Label>()->SetText(effects[index].Value);
        m_effects[index]->Find("Coin")->SetActive(effects[index].IsSilver);
    }

    // As in the building's menu, the list of characters isn't offered for the kinds before ProduceGold.
    const bool hasCharacterList = master.FacilityKind >= static_cast<int32_t>(FacilityType::ProduceGold);
    m_rightButton->Host().SetActive(!isFriendTown && isSuggestChara && hasCharacterList);
    InitState();
}

std::vector<FacilityInfoWindowView::Effect> FacilityInfoWindowView::GetEffects() const {
    const auto& facility = *m_userFacilityModel;
    switch (static_cast<FacilityType>(facility.MainMaster->FacilityKind)) {
    case FacilityType::TrainingCenter:
        // Training costs silver, so this shows how much the player has.
        return {{MessageConstants::HomeFacilityEffectTrainingCenter,
                 std::to_string(CoreManager::User::Player().UserInfo->Gold)}};
    case FacilityType::Blacksmith:
        return {{MessageConstants::HomeFacilityEffectBlacksmith, std::to_string(facility.Level)}};
    case FacilityType::Arena:
        return {{MessageConstants::HomeFacilityEffectArena, GetEffectTopArena()},
                {MessageConstants::HomeFacilityEffectArena2, GetEffectCenterArena()}};
    case FacilityType::ProduceGold:
        return {{MessageConstants::HomeFacilityEffectProduceGold,
                 std::to_string(facility.CurrentProduceAmount()), /*IsSilver=*/true},
                {MessageConstants::HomeFacilityEffectProduceGold2,
                 std::to_string(facility.CurrentProduceStock()), /*IsSilver=*/true}};
    case FacilityType::CharaParameterUp:
        return GetStatusEffects();
    default:
        return {};
    }
}

std::vector<FacilityInfoWindowView::Effect> FacilityInfoWindowView::GetStatusEffects() const {
    std::vector<Effect> effects;
    const std::vector<int32_t> values = m_userFacilityModel->CurrentStatusValues();
    const auto infos = m_userFacilityModel->GetLevelStatusInfos();
    for (size_t index = 0; index < std::min(values.size(), infos.size()); ++index) {
        const std::string& name = infos[index].effectName;
        if (name.empty()) {
            effects.push_back({}); // leaves the row blank
            continue;
        }
        const int32_t value = values[index]; // percentages are in thousandths
        const bool isPercent =
            FacilityEffectTypeExtention::IsPercent(static_cast<int32_t>(infos[index].effectType));
        effects.push_back({name, isPercent ? Engine::Format("{0:0.00%}", static_cast<float>(value) / 1000)
                                           : std::to_string(value)});
    }
    return effects;
}

void FacilityInfoWindowArenaView::InitState() {
    m_logoPicture.Show(AssetBundleNameConst::AssetName_PvpLogo, Screens::UnloadListOf(*this),
                       IntoImage(m_logo));
}

std::string FacilityInfoWindowArenaView::GetEffectTopArena() const {
    constexpr int32_t ITEMID_PVP_MEDAL = 7001900;
    return Engine::Format(MessageConstants::HomeFacilityEffectArenaValue,
                          Library<CoreManager::Item::ItemManager>()->GetUserItemPossession(ITEMID_PVP_MEDAL));
}

std::string FacilityInfoWindowArenaView::GetEffectCenterArena() const {
    const auto& user = *CoreManager::User::Player().UserInfo;
    return Engine::Format(MessageConstants::HomeFacilityEffectArenaValue2, user.PlayerBattleWinCount,
                          user.PlayerBattleLoseCount);
}

} // namespace Gui::Town
