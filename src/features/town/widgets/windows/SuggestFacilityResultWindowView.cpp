#include "features/town/widgets/windows/SuggestFacilityResultWindowView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/LibraryManager.h"
#include "ui/messages/HomeMessages.h"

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

COMPONENT_TYPE(SuggestFacilityResultWindowView, Core::BaseBehaviour, FIELD("icon", m_facilityIcon),
               FIELD("title", m_title), FIELD("level", m_facilityLevel),
               FIELD("description", m_facilityEffectDscription), FIELD("left", m_leftButton),
               FIELD("right", m_rightButton), FIELD("close", m_closeButton));

void SuggestFacilityResultWindowView::OnCreated() {
    const Callback close = [this] {
        ClosePopupWindowWithoutEventSystem(Host(), [this] {
            Host().SetActive(false);
            Host().Parent()->SetActive(false);
            if (m_callback) m_callback();
        });
    };
    Listen(m_leftButton, close, Core::SeType::Cancel);
    Listen(m_closeButton, close, Core::SeType::Cancel);
    Listen(m_rightButton, [this] {
        ClosePopupWindow(Host(), [this] {
            Host().SetActive(false);
            Host()
                .GetComponentInParents<TownWindows>()
                ->GetFacilityInfoWindow(*m_afterUserFacilityModel)
                ->OpenFacilityInfoWindow(m_afterUserFacilityModel, false, m_isSuggestChara, m_callback);
        });
    });
}

void SuggestFacilityResultWindowView::OpenSuggestFacilityInfoWindow(const Facility& after,
                                                                    const Facility& before,
                                                                    bool isSuggestChara, Callback callback) {
    m_afterUserFacilityModel = after;
    m_isSuggestChara = isSuggestChara;
    m_callback = std::move(callback);
    Host().Parent()->SetActive(true);
    Host().SetActive(true);
    m_icon.Show(
        Core::Library<CoreManager::Town::TownManager>()->GetFacilityAssetName(after->FacilityId, true), {},
        Onto(m_facilityIcon));
    m_title->SetText(TitleOf(*after, before.Get()));
    m_facilityLevel->SetText(Engine::Format("{0} Lv {1}", after->MainMaster->Name, after->Level));
    m_facilityEffectDscription->SetText(TownWindows::LinesOf(after->MainMaster->Caption));
    OpenPopupWindow(Host());
}

} // namespace Gui::Town
