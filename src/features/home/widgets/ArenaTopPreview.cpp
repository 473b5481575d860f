#include "features/home/widgets/ArenaTopPreview.h"

#include "features/battleContents/BattleContentsManager.h"
#include "features/home/widgets/ArenaTopButton.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "network/errors/ServiceResultStatus.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

COMPONENT_TYPE(ArenaTopPreview, ContentSelector, FIELD("pvp", m_pvp1Button), FIELD("dungeon", m_pvp3Button),
               FIELD("raid", m_raidButton), FIELD("groupRaid", m_groupRaidButton));

using CoreManager::BattleContents::BattleAreaType;
using CoreManager::BattleContents::BattleContentsManager;

void ArenaTopPreview::OnCreated() {
    ContentSelector::OnCreated();
    m_pvp1Button->AddListener([this] { MoveTo(LoadSceneConst::PVP); });
    // Without this, the labyrinth's screen could open as if the player came back from its last battle.
    const auto forgetLastBattle = [] {
        using Keys = Core::DataTransferKeys;
        Core::DataManager::Instance().RemoveData(
            Keys::RegistDungeonSortieKey, Keys::RegistDungeonFloorClearKey, Keys::RegistDungeonClearKey);
    };
    m_pvp3Button->AddListener(
        [this, forgetLastBattle] { MoveTo(LoadSceneConst::DUNGEON, forgetLastBattle); });
    m_raidButton->AddListener([this] { MoveTo(LoadSceneConst::RAID_TOP); });
    m_groupRaidButton->AddListener([this] { MoveTo(LoadSceneConst::RAID_GROUP); });
}

void ArenaTopPreview::OpenArenaTop(bool isPopup) {
    if (isPopup)
        UpdateArenaData();
    else
        UpdateArenaDataFinished(/*isPopup=*/false);
}

// This object is hidden until the reply arrives, and may have been destroyed by then if the game is closing.
void ArenaTopPreview::UpdateArenaData() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<BattleContentsManager>()->GetBattleContents(IfAlive([this](int32_t status) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (status == Core::Network::UserActionResultStatus::Success)
            return UpdateArenaDataFinished(/*isPopup=*/true);
        AlertPopupManager::Show(
            MessageConstants::ErrMsg_ConnectError,
            {.Button = MessageConstants::Button_Retry, .Then = IfAlive([this] { UpdateArenaData(); })});
    }));
}

void ArenaTopPreview::UpdateArenaDataFinished(bool isPopup) {
    UpdateButtonStatus();
    Show(isPopup);
}

void ArenaTopPreview::UpdateButtonStatus() {
    const auto& contents = *Core::Library<BattleContentsManager>();
    const auto update = [&](const Engine::Ref<ArenaTopButton>& button, BattleAreaType type) {
        button->SetState(contents.IsOpenBattleAreaToDateEnd(type), contents.GetAreaModel(type));
    };
    update(m_pvp1Button, BattleAreaType::PLAYER_BATTLE);
    update(m_pvp3Button, BattleAreaType::DUNGEON);
    update(m_raidButton, BattleAreaType::RAID);
    update(m_groupRaidButton, BattleAreaType::RAID_GROUP);
    const bool hasTeamRaids = !contents.IsCommingSoonBattleArea(BattleAreaType::RAID_GROUP);
    m_groupRaidButton->Host().SetActive(hasTeamRaids);
    m_raidButton->Host().SetActive(!hasTeamRaids);
}

void ArenaTopPreview::UpdateCountDown() {
    for (const auto& button : {m_pvp1Button, m_pvp3Button, m_raidButton, m_groupRaidButton})
        button->UpdateCountDown();
}

} // namespace Gui
