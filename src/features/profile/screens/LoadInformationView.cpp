#include "features/profile/screens/LoadInformationView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/Stage.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharaCardLoaderUtils.h"
#include "features/character/CharacterManager.h"
#include "features/character/CommonCharacterIconHandler.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/profile/screens/LoadInformationCharacterListView.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "features/profile/screens/ProfileTextView.h"
#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "startup/LoadSceneConst.h"
#include "startup/LoadingViewManager.h"
#include "ui/EventSystemUtils.h"
#include "ui/HyphenationJpnUtils.h"
#include "ui/header/CommonHeaderCanvasView.h"
#include "ui/messages/ProfileMessages.h"
#include "ui/sound/SoundManager.h"

namespace Gui {

using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::User::PlayerModel;

COMPONENT_TYPE(LoadInformationView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("top", m_window), FIELD("name", m_userName), FIELD("id", m_displayId),
               FIELD("level", m_levelLabel), FIELD("next", m_nextExp), FIELD("message", m_userMessage),
               FIELD("gauge", m_gauge), FIELD("population", m_population), FIELD("buildings", m_building),
               FIELD("characters", m_commander), FIELD("equipment", m_weapon),
               FIELD("production", m_collection), FIELD("changeLeader", m_changeLeader),
               FIELD("editMessage", m_editMessageButton), FIELD("changeName", m_changeNameButton),
               FIELD("icon", m_leaderIcon), FIELD("picture", m_leaderPicture),
               FIELD("messageEditor", m_editMessageView), FIELD("nameEditor", m_changeNameView),
               FIELD("leaders", m_characterListView));

namespace {

PlayerModel& Player() {
    return Core::LibraryManager::Instance().GetLibrary<CoreManager::User::UserManager>()->GetPlayer();
}

std::string WithCommas(size_t number) {
    return Engine::Format("{0:#,0}", number);
}

std::string SceneOf(MoveScenePoint origin) {
    switch (origin) {
    case MoveScenePoint::Home:
        return LoadSceneConst::HOME;
    case MoveScenePoint::OtherSetting:
        return LoadSceneConst::OTHERSETTING;
    case MoveScenePoint::FriendTown:
        return LoadSceneConst::FRIENDTOWN;
    default:
        throw std::logic_error("back to where scene?");
    }
}

void Activate(const std::string& sceneName, bool isActive) {
    for (Engine::SceneObject* root : Engine::Stage::Current().GetScenes().Get(sceneName).Roots())
        root->Send("ActiveScene", isActive);
}

} // namespace

void LoadInformationView::InitiallizeFromService() {
    ShowPlayer();
    ApearNaviCharacterAndChangeIconNewLeader();
    SetHeaderInfo(MessageConstants::LoadInfo_HEADER_TITLE);
    AddEventListener();
    LoadingViewManager::Instance()->CloseLoadingWindow(
        [] { EventSystemUtils::Instance()->SetEventSystem(true); });
}

void LoadInformationView::ShowPlayer() {
    const PlayerModel& player = Player();
    const CoreManager::User::UserInfoModel& info = *player.UserInfo;
    m_userName->SetText(info.UserName);
    m_displayId->SetText(Engine::Format(MessageConstants::LoadInfo_UserID, info.DisplayId));
    m_levelLabel->SetText(Engine::Format(MessageConstants::LoadInfo_UserLv, info.Level));
    const int32_t gained = info.Exp - info.TotalExp();
    m_nextExp->SetText(Engine::Format("Next {0}", info.NextLevelExp() - gained));
    m_gauge->SetFill(
        info.NextLevelExp() > 0 ? static_cast<float>(gained) / static_cast<float>(info.NextLevelExp()) : 0);
    m_userMessage->SetText(HyphenationJpnUtils::GetText(info.Message, *m_userMessage));

    m_population->SetText(Engine::Format("{0:#,0}", player.UserTown ? player.UserTown->Population : 0));
    m_building->SetText(WithCommas(player.UserFacilities.size()));
    m_commander->SetText(WithCommas(player.UserCharacters.size()));
    m_weapon->SetText(WithCommas(player.UserEquipments.size()));
    int32_t production = 0;
    for (const auto& facility : player.UserFacilities) production += facility->CurrentProduceAmount();
    m_collection->SetText(std::to_string(production));
}

void LoadInformationView::ApearNaviCharacterAndChangeIconNewLeader() {
    const auto characters =
        Core::LibraryManager::Instance().GetLibrary<CoreManager::Character::CharacterManager>();
    const auto leader = characters->GetUserCharacter(Player().UserInfo->LeaderCharacterCd);
    if (!leader || !leader->MainMaster) return;
    m_leaderIcon->SetCharacterInfo(*leader->MainMaster, LoadInformationContext::AddUnloadList);
    LoadInformationContext::AddUnloadList(CharaCardLoaderUtils::GetCharacterLLargeImageByAssets(
        leader->MainMaster->CharacterAssetname, [self = Engine::Ref(this)](const auto& picture) {
            if (self) self->m_leaderPicture->SetSprite(picture);
            if (self) self->m_leaderPicture->SetEnabled(static_cast<bool>(picture));
        }));
}

void LoadInformationView::SetHeaderInfo(const std::string& title, Callback back) {
    if (!back) back = [this] { BackToPreviousView(); };
    m_commonHeaderView->InitHeader(LoadSceneConst::LOAD_INFORMATION, title, std::move(back));
}

void LoadInformationView::SetFromScene(MoveScenePoint fromScene) {
    m_fromScene = fromScene;
    Activate(SceneOf(fromScene), false);
}

void LoadInformationView::BackToPreviousView() {
    if (m_fromScene == MoveScenePoint::Home) {
        m_commonHeaderView->ActiveHomeContext(LoadInformationContext::UnloadScene);
        return;
    }
    m_commonHeaderView->BackToLastScene([opener = SceneOf(m_fromScene)] {
        Activate(opener, true);
        LoadInformationContext::UnloadScene();
    });
}

void LoadInformationView::AddEventListener() {
    const auto listen = [this](Engine::Button& button, const Callback& action) {
        UiEventExtensions::AddListenerCheckEventSystem(button.Clicked, this, [action] {
            SoundManager::Instance()->PlaySe(SeType::Click);
            action();
        });
    };
    listen(*m_changeLeader, [this] { OnClickCharacterList(); });
    listen(*m_editMessageButton, [this] { m_editMessageView->OpenWindow(Player().UserInfo->Message); });
    listen(*m_changeNameButton, [this] { m_changeNameView->OpenWindow(Player().UserInfo->UserName); });
}

void LoadInformationView::OnClickCharacterList() {
    ClosePopupWindow(*m_window, [this] { m_window->SetActive(false); });
    m_characterListView->OpenCharacterListView();
}

void LoadInformationView::OpenLoadInfomationTopView() {
    OpenPopupWindow(*m_window);
    SetHeaderInfo(MessageConstants::LoadInfo_HEADER_TITLE);
}

} // namespace Gui
