#include "features/growth/screens/BarrackEvolutionView.h"

#include "engine/draw/Label.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/widgets/BarrackCharacterImageHandler.h"
#include "features/character/AwakeningMaterials.h"
#include "features/character/CharacterEvolutionType.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CharacterGains.h"
#include "features/equipment/widgets/EquipSlots.h"
#include "features/equipment/widgets/GettingResourcesView.h"
#include "features/growth/GrowthCost.h"
#include "features/growth/screens/BarrackEvolutionConfirmView.h"
#include "features/growth/screens/GrowthMotions.h"
#include "features/item/widgets/MaterialIcon.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/WaterfallSequencer.h"
#include "framework/sound/SeType.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/effects/Afterglow.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEvolutionView, SlidingPage, FIELD("card", m_characterCard),
               FIELD("materials", m_evolutionMaterialHandlers), FIELD("cost", m_costGold),
               FIELD("purse", m_mineGold), FIELD("promote", m_EvolutionButton),
               FIELD("awaken", m_AwakeningButton), FIELD("change", m_changeCharacterButton),
               FIELD("help", m_helpButton), FIELD("end", m_noNextStep), FIELD("confirm", m_confirmView),
               FIELD("sources", m_gettingResourcesView), FIELD("gains", m_cutinView),
               FIELD("cover", m_maskCanvas));

namespace Texts = MessageConstants;
using Core::Library;
using CoreManager::Character::AwakeningMaterials;
using CoreManager::Character::CharacterEvolutionType;
using CoreManager::Character::CharacterEvolutionTypeExtention;
using CoreManager::Character::CharacterManager;
using CoreManager::Tips::TipsType;

namespace {

int64_t CountOpenEquipmentSlots(const BarrackEvolutionView::UserCharacter& character) {
    return std::ranges::count_if(EquipSlot::Of(*character), &EquipSlot::IsOpen);
}

bool IsPromotion(int32_t awakeningCount) {
    return CharacterEvolutionTypeExtention::GetType(awakeningCount) == CharacterEvolutionType::NORMAL;
}

} // namespace

void BarrackEvolutionView::OnCreated() {
    for (const auto& button : {m_EvolutionButton, m_AwakeningButton})
        Listen(button, [this] { OnClickEvolution(); });
    Listen(m_changeCharacterButton, Core::SeType::Cancel,
           [this] { SlideOut([this] { m_changeCharacter(m_selectedUserCharacter); }); });
    TipsUtils::ShowHelpButton(m_helpButton, TipsType::BARRACK_EVOLUTION_HELP);
    // A campaign may end while the price is shown.
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) { ShowCost(); });
}

void BarrackEvolutionView::OnStart() {
    // Drop the tips for the first visit of the character list: this page's own tips say more.
    Core::EasySaveUtils::DeleteData(Core::EasySaveKeyConst::ES_First_CharaEvol);
    TipsUtils::OpenHelpTips(TipsType::BARRACK_EVOLUTION_HELP,
                            Core::EasySaveKeyConst::ES_CharacterEvolutionHowTo, /*isFirst=*/true);
}

void BarrackEvolutionView::OpenEvolutionView(const UserCharacter& character, Returned returned,
                                             Returned changeCharacter) {
    m_selectedUserCharacter = character;
    m_returned = std::move(returned);
    m_changeCharacter = std::move(changeCharacter);
    BarrackContext::SetHeaderInfo(Texts::CharacterHeader_Evolution,
                                  [this] { SlideOut([this] { m_returned(m_selectedUserCharacter); }); });
    Host().SetActive(true);
    m_characterCard->SetCharacterInfo(character);
    UpdateEvolutionIcon();
    ShowMaterials();
    SlideIn();
}

// The next step

void BarrackEvolutionView::UpdateEvolutionIcon() {
    const bool isPromotion = IsPromotion(m_selectedUserCharacter->AwakeningCount + 1);
    m_EvolutionButton->Host().SetActive(isPromotion);
    m_AwakeningButton->Host().SetActive(!isPromotion);
}

void BarrackEvolutionView::ShowMaterials() {
    const auto& character = *m_selectedUserCharacter;
    const auto& next = character.AwakeningGroupMaster;
    m_materialItemIds.clear();
    for (size_t index = 0; index < m_evolutionMaterialHandlers.size(); ++index) {
        const int32_t item = next ? next->AwakeningItemId.at(index) : 0;
        const int32_t needed = next ? next->AwakeningItemCount.at(index) : 0;
        if (item >= 1) m_materialItemIds.push_back(item);
        m_evolutionMaterialHandlers[index]->SetItemInfo(
            item, AwakeningMaterials::GetOwnedCount(item), needed, BarrackContext::AddUnloadList,
            [this, item, needed] { OnClickMaterial(item, needed); });
    }
    m_noNextStep->SetActive(!next);
    ShowCost();
}

void BarrackEvolutionView::ShowCost() {
    const auto& character = *m_selectedUserCharacter;
    const auto& next = character.AwakeningGroupMaster;
    const GrowthCost cost = GrowthCost::OfAwakening(character);
    m_costGold->SetText(cost.ToString());
    m_mineGold->SetText(GrowthCost::OwnedGoldToString());
    constexpr Engine::Colour white{1, 1, 1, 1}, red{1, 0.45f, 0.37f, 1};
    m_mineGold->SetColour(cost.IsAffordable() ? white : red);
    const bool hasNextStep = next && character.NextMaxLevel() > 0; // -1 past the last awakening
    m_canEvolution = hasNextStep && cost.IsAffordable() && !AwakeningMaterials::AreMissing(*next);
    for (const auto& button : {m_EvolutionButton, m_AwakeningButton}) button->SetInteractable(m_canEvolution);
}

void BarrackEvolutionView::OnClickMaterial(int32_t itemId, int32_t needed) {
    m_gettingResourcesView->OpenPopup(itemId, needed, BarrackContext::Point,
                                      IfAlive([this] { ShowMaterials(); }));
}

// Awakening

void BarrackEvolutionView::OnClickEvolution() {
    if (!m_canEvolution)
        return AlertPopupManager::Show(Texts::CharacterCantEvolutItem, {.Button = Texts::Button_Close});
    m_confirmView->OpenEvolotionPopup(m_selectedUserCharacter, [this] { Evolution(); });
}

void BarrackEvolutionView::Evolution() {
    BarrackContext::Say(KeeperVoiceLine::EvolutionBegins);
    m_cutinView->Remember(); // to show afterwards what the character has gained
    // The result's animation closes the loading window.
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const int64_t openSlotsBefore = CountOpenEquipmentSlots(m_selectedUserCharacter);
    const auto finished = IfAlive([this, openSlotsBefore] {
        m_confirmView->Close();
        if (const auto awakened =
                Library<CharacterManager>()->GetUserCharacter(m_selectedUserCharacter->ObjectCd))
            m_selectedUserCharacter = awakened;
        OpenResult(CountOpenEquipmentSlots(m_selectedUserCharacter) > openSlotsBefore);
    });
    Library<CharacterManager>()->Awakening(m_selectedUserCharacter->ObjectCd, finished);
}

// A promotion only changes the card; an awakening may also unlock an equipment slot and bring a skill.
void BarrackEvolutionView::OpenResult(bool hasNewEquipmentSlot) {
    const bool isPromotion = IsPromotion(m_selectedUserCharacter->AwakeningCount);
    m_maskCanvas->SetActive(true);
    WaterfallSequence::WaterfallSequencer<> results;
    results.Register([this](auto next) {
        GrowthMotions::OpenEvolution(*this, *m_selectedUserCharacter, m_materialItemIds, next);
    });
    if (!isPromotion) {
        if (hasNewEquipmentSlot)
            results.Register([this](auto next) {
                GrowthMotions::OpenEquipmentFrameRelease(*this, *m_selectedUserCharacter, next);
            });
        results.Register([this](auto next) {
            m_cutinView->Play({m_selectedUserCharacter->MasterId}, BarrackContext::AddUnloadList, next);
        });
    }
    results.Run([this] { ResultFinished(); });
}

void BarrackEvolutionView::ResultFinished() {
    Afterglow::FadeOutLastFrame(); // the animation fades out instead of vanishing
    m_maskCanvas->SetActive(false);
    m_characterCard->SetCharacterInfo(m_selectedUserCharacter);
    ShowMaterials();
    if (m_canEvolution) UpdateEvolutionIcon(); // otherwise the old button stays, disabled
    BarrackContext::Say(KeeperVoiceLine::Awakened);
}

} // namespace Gui::Barrack
