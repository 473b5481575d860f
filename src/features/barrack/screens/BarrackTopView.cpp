#include "features/barrack/screens/BarrackTopView.h"

#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/tips/widgets/TipsUtils.h"
#include "ui/lists/ImageScroll.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackTopView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("list", m_charaListButton), FIELD("levelup", m_buildUpButton),
               FIELD("awakening", m_evolutionButton), FIELD("decks", m_formationButton),
               FIELD("release", m_sellButton), FIELD("equipment", m_equipmentListButton),
               FIELD("help", m_helpButton), FIELD("guide", m_playGuideScroll));

namespace {

constexpr const char* Title = "キャラ";

} // namespace

void BarrackTopView::OnCreated() {
    const auto openOnTap = [this](const Engine::Ref<Engine::Button>& button,
                                  void (*open)(BarrackView & barrack)) {
        Listen(button, [this, open] {
            Host().SetActive(false);
            open(BarrackContext::View());
        });
    };
    openOnTap(m_charaListButton, [](BarrackView& barrack) { barrack.OpenCharacterListView(); });
    openOnTap(m_buildUpButton, [](BarrackView& barrack) {
        BarrackContext::Say(KeeperVoiceLine::Strengthen);
        barrack.OpenLevelupListView();
    });
    openOnTap(m_evolutionButton, [](BarrackView& barrack) {
        BarrackContext::Say(KeeperVoiceLine::Awaken);
        barrack.OpenEvolutionListView();
    });
    openOnTap(m_formationButton, [](BarrackView& barrack) {
        barrack.OpenDecks([] { BarrackContext::View().OpenBarrackTop(); });
    });
    openOnTap(m_sellButton, [](BarrackView& barrack) {
        barrack.OpenSellCharacterView([] { BarrackContext::View().OpenBarrackTop(); });
    });
    openOnTap(m_equipmentListButton, [](BarrackView& barrack) { barrack.OpenEquipmentList(); });
    Listen(m_helpButton,
           [this] { TipsUtils::OpenPlayGuide(*m_playGuideScroll, BarrackContext::AddUnloadList); });
}

void BarrackTopView::OpenBarrackTop() {
    Host().SetActive(true);
    BarrackContext::SetHeaderInfo(Title);
    OpenPopupWindow(*m_window);
}

} // namespace Gui::Barrack
