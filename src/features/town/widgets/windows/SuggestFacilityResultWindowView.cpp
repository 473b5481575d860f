#include "features/town/widgets/windows/SuggestFacilityResultWindowView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/LibraryManager.h"
#include "texts/HomeMessages.h"

namespace Gui::Town {
namespace {

std::string TitleOf(const CoreManager::Town::UserFacilityModel& after,
                    const CoreManager::Town::UserFacilityModel* before) {
    const std::string& name = after.MainMaster->Name;
    if (!before) return Engine::Format(MessageConstants::HomeSuggestFacilityBuild, name);
    if (before->Level < after.Level)
        return Engine::Format(MessageConstants::HomeSuggestFacilityLevelup, name);
    return Engine::Format(MessageConstants::HomeSuggestFacilityExp, name, after.Exp - before->Exp);
}

} // namespace

COMPONENT_TYPE(SuggestFacilityResultWindowView, TownWindow, FIELD("icon", m_facilityIcon),
               FIELD("title", m_title), FIELD("level", m_facilityLevel),
               FIELD("description", m_facilityEffectDscription), FIELD("right", m_rightButton));

void SuggestFacilityResultWindowView::OnCreated() {
    TownWindow::OnCreated();
    const auto openFacility = [this] {
        const auto windows = Host().GetComponentInParents<TownWindows>();
        windows->GetFacilityInfoWindow(*m_afterUserFacilityModel)
            ->OpenFacilityInfoWindow(m_afterUserFacilityModel, /*isFriendTown=*/false, m_isSuggestChara,
                                     m_callback);
    };
    Listen(m_rightButton, [this, openFacility] { Leave(openFacility); });
}

void SuggestFacilityResultWindowView::OpenSuggestFacilityInfoWindow(const Facility& after,
                                                                    const Facility& before,
                                                                    bool isSuggestChara, Callback callback) {
    m_afterUserFacilityModel = after;
    m_isSuggestChara = isSuggestChara;
    Open(std::move(callback));
    const auto town = Core::Library<CoreManager::Town::TownManager>();
    m_icon.Show(town->GetFacilityAssetName(after->FacilityId, /*isIcon=*/true), /*addUnloadList=*/{},
                IntoImage(m_facilityIcon));
    m_title->SetText(TitleOf(*after, before.Get()));
    m_facilityLevel->SetText(Engine::Format("{0} Lv {1}", after->MainMaster->Name, after->Level));
    m_facilityEffectDscription->SetText(TownWindows::RemoveCarriageReturns(after->MainMaster->Caption));
}

} // namespace Gui::Town
