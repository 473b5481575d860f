#include "features/equipment/smith/BlacksmithContext.h"

#include "features/equipment/smith/BlacksmithView.h"
#include "framework/sound/SoundManager.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithContext, Core::BaseBehaviour, FIELD("view", m_view));

BlacksmithView& BlacksmithContext::View() {
    return *Instance()->m_view;
}

void BlacksmithContext::Say(SmithVoiceLine line) {
    Core::Sound::SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast2, static_cast<int32_t>(line));
}

void BlacksmithContext::StartCommand() {
    ScreenContext::StartCommand();
    AddUnloadList("voice_2"); // the blacksmith's
    m_view->InitiallizeFromService();
}

void BlacksmithContext::OpenLevelupList(const ScreenName& from) {
    Open(from, [] { View().OpneBlacksmithLevelupListView(); });
}
void BlacksmithContext::OpenLevelupOf(const ScreenName& from, const UserEquipment& equipment,
                                      Returned returned) {
    Open(from, [equipment, returned = std::move(returned)] {
        View().OpenBlacksmithLevelupView(equipment, [returned](const UserEquipment& enhanced) {
            Return([returned, enhanced] { returned(enhanced); }); // once the previous screen is back
        });
    });
}
void BlacksmithContext::OpenSell(const ScreenName& from, Callback returned) {
    Open(from, [returned = std::move(returned)] {
        View().OpenBlacksmithEquipmentSellView([returned] { Return(returned); });
    });
}
void BlacksmithContext::OpenDevelopPage() {
    View().OpenBlacksmithDevelopmentView([] { Return(); });
}

} // namespace Gui::Blacksmith
