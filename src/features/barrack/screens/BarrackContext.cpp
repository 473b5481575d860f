#include "features/barrack/screens/BarrackContext.h"

#include "features/barrack/screens/BarrackView.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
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

std::vector<std::string> BarrackContext::GetPlayerBattleDeckCharacters() {
    using namespace CoreManager::PlayerBattle;
    const auto contest =
        Core::Library<PlayerBattleManager>()->GetPlayerBattleData(PlayerBattleType::LIMITED_EVENT);
    std::vector<std::string> codes;
    if (contest && contest->PlayerBattleUser)
        for (const auto& character : contest->PlayerBattleUser->Characters)
            codes.push_back(character->ObjectCd);
    return codes;
}

void BarrackContext::StartCommand() {
    ScreenContext::StartCommand();
    for (const char* voices : {"voice_5", "voice_1"}) AddUnloadList(voices); // the view loads them
    // OpenPage opens a page itself, so the menu stays closed.
    const auto hasPage = DataManager::Instance().GetDataOnce(DataTransferKeys::RegistKeyForUnopenBarrackTop);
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
                                       Callback whenBack) {
    const auto goBack = [whenBack = std::move(whenBack)] { Return(whenBack); };
    OpenPage(from, [goBack, only] { View().OpenCharacterListView(goBack, only); });
}
void BarrackContext::OpenRelease(const ScreenName& from, Callback whenBack) {
    const auto goBack = [whenBack = std::move(whenBack)] { Return(whenBack); };
    OpenPage(from, [goBack] { View().OpenSellCharacterView(goBack); });
}

void BarrackContext::OpenDetailOf(const ScreenName& from, const UserCharacter& character) {
    const auto goBack = [](const UserCharacter& /*last*/) { Return(); };
    OpenPage(from, [character, goBack] { View().OpenCharcterDetailView(character, goBack); });
}
void BarrackContext::OpenEquipmentOf(const ScreenName& from, const UserCharacter& character,
                                     Returned whenBack, bool isStepByStep) {
    const auto goBack = [whenBack = std::move(whenBack)](const UserCharacter& last) {
        Return([whenBack, last] { whenBack(last); });
    };
    OpenPage(from,
             [character, goBack, isStepByStep] { View().OpenEquipmentOf(character, goBack, isStepByStep); });
}
void BarrackContext::OpenDeckFormation(const ScreenName& from, const DeckSettingOptions& options) {
    OpenPage(from, [options] {
        DeckSettingOptions optionsHere = options;
        optionsHere.Returned = [whenBack = options.Returned] { Return(whenBack); };
        optionsHere.LeavesScene = true;
        View().OpenDeckFormation(optionsHere);
    });
}

} // namespace Gui::Barrack
