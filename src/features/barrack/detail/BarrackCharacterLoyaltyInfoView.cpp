#include "features/barrack/detail/BarrackCharacterLoyaltyInfoView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/barrack/preview/Banners.h"
#include "features/barrack/widgets/CharacterPreviewBanner.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/LibraryManager.h"
#include "texts/CharacterMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackCharacterLoyaltyInfoView, Core::BaseBehaviour, FIELD("loyalty", m_loyalty),
               FIELD("gauge", m_loyaltyGauge), FIELD("blueprint", m_exSkillExceedLimitCount),
               FIELD("facility", m_facility), FIELD("equipment", m_equipment));

using CoreManager::Character::UserCharacterModel;
using Engine::Format;

namespace {

constexpr const char* LoyaltyLabel = "忠誠度 {0}<size=24>/{1}</size>";

} // namespace

void BarrackCharacterLoyaltyInfoView::OpenCharacterSuggest(const UserCharacterModel& character) {
    SetLoyalty(character);
    SetExSkillExceedLimit(character);
    Banners::ShowProposals(*m_facility, *m_equipment, *character.MainMaster);
}

void BarrackCharacterLoyaltyInfoView::SetLoyalty(const UserCharacterModel& character) {
    const int32_t max = character.MaxLoyalty();
    m_loyalty->SetText(Format(LoyaltyLabel, character.Loyalty, max));
    m_loyaltyGauge->SetFill(max > 0 ? static_cast<float>(character.Loyalty) / static_cast<float>(max) : 0);
}

void BarrackCharacterLoyaltyInfoView::SetExSkillExceedLimit(const UserCharacterModel& character) {
    const auto proposal =
        Core::Library<CoreManager::Character::CharacterManager>()->GetEquipmentDesignProposalModel(
            character.MasterId);
    const bool isBlueprint =
        proposal && proposal->ProposalType == Core::CharacterProposalType::EquipmentDesign;
    m_exSkillExceedLimitCount->Host().SetActive(isBlueprint);
    if (!isBlueprint) return;
    const int32_t needed = proposal->RequireExceedLimitCount;
    m_exSkillExceedLimitCount->SetText(Format(MessageConstants::NeedEquipmentProposalText,
                                              std::min(character.ExceedLimitCount, needed), needed));
}

} // namespace Gui::Barrack
