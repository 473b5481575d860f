#include "features/equipment/smith/develop/BlacksmithEquipmentDevelopInfoView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithRules.h"
#include "framework/ServerTimer.h"
#include "texts/EquipmentMessages.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithEquipmentDevelopInfoView, RecipeView, FIELD("panel", m_dataPanelCG),
               FIELD("title", m_title), FIELD("attack", m_attack), FIELD("defense", m_defense),
               FIELD("effect", m_spEffect), FIELD("arts", m_quality), FIELD("owned", m_equipmentAmount));

using Engine::Format;

namespace {

std::string TitleOf(const CoreManager::Equipment::EquipmentRecipeMasterModel& recipe) {
    if (recipe.MakeDenyDate.empty()) return MessageConstants::EquipmentDevInfoTile;
    std::string title = Format(MessageConstants::EquipmentDevInfoTileCampaign,
                               Core::ServerTimer::GetStringDateSpecifiedFormat(
                                   recipe.MakeDenyDate, Core::ServerTimer::DefaultDateFormat,
                                   MessageConstants::EquipmentDevLimitTime));
    // The title and the date don't fit on one line: break it at the gap that the text has between them.
    constexpr std::string_view gap = "    ";
    return title.replace(title.find(gap), gap.size(), "\n");
}

} // namespace

void BlacksmithEquipmentDevelopInfoView::SetEquipmentDevelopInfo(const Entry& entry) {
    m_title->SetText(TitleOf(*entry->EquipmentRecipeMaster));
    ShowEquipment(entry);
    CoreManager::Equipment::UserEquipmentModel newPiece; // not enhanced yet; it calculates the values
    newPiece.MainMaster = entry->EquipmentMainMaster;
    m_attack->SetText(Format("+{0}", newPiece.Atk()));
    m_defense->SetText(Format("+{0}", newPiece.Def()));
    m_spEffect->SetText(newPiece.GetEquipmentSpEffectLabel());
    m_quality->SetText(newPiece.GetArtLabel());
    m_equipmentAmount->SetText(
        std::to_string(BlacksmithRules::GetUserEquipmentCount(newPiece.MainMaster->EquipmentId)));
    FadeInAgain(*m_dataPanelCG);
}

} // namespace Gui::Blacksmith
