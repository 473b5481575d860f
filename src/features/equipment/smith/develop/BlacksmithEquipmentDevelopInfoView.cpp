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
    constexpr std::string_view gap = "    "; // the two parts don't fit on one line
    return title.replace(title.find(gap), gap.size(), "\n");
}

} // namespace

void BlacksmithEquipmentDevelopInfoView::SetEquipmentDevelopInfo(const Entry& entry) {
    m_title->SetText(TitleOf(*entry->EquipmentRecipeMaster));
    ShowEquipment(entry);
    CoreManager::Equipment::UserEquipmentModel fresh; // a new piece, not enhanced
    fresh.MainMaster = entry->EquipmentMainMaster;
    m_attack->SetText(Format("+{0}", fresh.Atk()));
    m_defense->SetText(Format("+{0}", fresh.Def()));
    m_spEffect->SetText(fresh.GetEquipmentSpEffectLabel());
    m_quality->SetText(fresh.GetArtLabel());
    m_equipmentAmount->SetText(
        std::to_string(BlacksmithRules::GetUserEquipmentCount(fresh.MainMaster->EquipmentId)));
    FadeInAgain(*m_dataPanelCG);
}

} // namespace Gui::Blacksmith
