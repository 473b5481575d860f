#include "features/barrack/screens/BarrackContext.h"

#include "features/barrack/screens/BarrackView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/sound/SoundManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackContext, Core::BaseBehaviour, FIELD("view", m_view));

using Core::DataManager;
using Core::DataTransferKeys;

BarrackView& BarrackContext::View() {
    return *Instance()->m_view;
}

void BarrackContext::SetHeaderInfo(const std::string& title, Callback back) {
    View().Header().InitHeader(SceneName, title, std::move(back));
}

void BarrackContext::Say(KeeperVoiceLine words) {
    Core::Sound::SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast5, static_cast<int32_t>(words));
}

void BarrackContext::StartCommand() {
    ScreenContext::StartCommand();
    for (const char* voices : {"voice_5", "voice_1"}) AddUnloadList(voices);
    const auto hasPage =
        DataManager::Instance().GetDataOnce<bool>(DataTransferKeys::RegistKeyForUnopenBarrackTop);
    m_view->InitializeFromService(hasPage.value_or(false));
}

void BarrackContext::OpenPage(const ScreenName& from, Callback page) {
    DataManager::Instance().SetData(DataTransferKeys::RegistKeyForUnopenBarrackTop, true);
    Open(from, std::move(page));
}

void BarrackContext::OpenLevelupList(const ScreenName& from, Callback then) {
    OpenPage(from, [then = std::move(then)] {
        View().OpenLevelupListView();
        if (then) then();
    });
}
void BarrackContext::OpenEvolutionList(const ScreenName& from, Callback then) {
    OpenPage(from, [then = std::move(then)] {
        View().OpenEvolutionListView();
        if (then) then();
    });
}
void BarrackContext::OpenCharacterList(const ScreenName& from, Core::BattleActionType only,
                                       Callback returned) {
    OpenPage(from, [only, returned = std::move(returned)] {
        View().OpenCharacterListView([returned] { Return(returned); }, only);
    });
}
void BarrackContext::OpenRelease(const ScreenName& from, Callback returned) {
    OpenPage(from, [returned = std::move(returned)] {
        View().OpenSellCharacterView([returned] { Return(returned); });
    });
}

void BarrackContext::OpenDetailOf(const ScreenName& from, const UserCharacter& character) {
    OpenPage(from, [character] { View().OpenCharcterDetailView(character, [](const auto&) { Return(); }); });
}
void BarrackContext::OpenEquipmentOf(const ScreenName& from, const UserCharacter& character,
                                     Returned returned, bool isStepByStep) {
    OpenPage(from, [character, returned = std::move(returned), isStepByStep] {
        View().OpenEquipmentOf(
            character,
            [returned](const UserCharacter& last) { Return([returned, last] { returned(last); }); },
            isStepByStep);
    });
}
void BarrackContext::OpenDeckFormation(const ScreenName& from, const DeckSettingOptions& options) {
    OpenPage(from, [options] {
        DeckSettingOptions here = options;
        here.Returned = [returned = options.Returned] { Return(returned); };
        here.LeavesScene = true;
        View().OpenDeckFormation(here);
    });
}

} // namespace Gui::Barrack
