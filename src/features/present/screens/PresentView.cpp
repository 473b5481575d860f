#include "features/present/screens/PresentView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"
#include "features/character/widgets/CharacterGains.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "features/present/screens/PresentContext.h"
#include "features/present/screens/PresentListView.h"
#include "features/profile/widgets/CommonMotionPlayer.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/PresentMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Present {

COMPONENT_TYPE(PresentView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("list", m_presentListView), FIELD("box", m_PresentIcon), FIELD("gains", m_gains));

namespace Texts = MessageConstants;
using CoreManager::Present::PresentManager;
using CoreManager::Present::PresentRules;

namespace {

int32_t PlayerLevel() {
    return CoreManager::User::Player().UserInfo->Level;
}

} // namespace

void PresentView::InitiallizeFromService() {
    m_commonHeaderView->InitHeader(LoadSceneConst::PRESENT, Texts::PresentHeader);
    m_presentListView->InitPresentList();
    m_presentPicture.ShowFrom(AssetBundleNameConst::BundleName_HomeUi,
                              AssetBundleNameConst::AssetName_HomeUi_BtnPresent, /*addUnloadList=*/{},
                              IntoImage(m_PresentIcon));
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void PresentView::Receive(const Presents& presents, const std::string& itemName) {
    if (const char* refusal = PresentRules::OverMaxReceiveResourceCheck(presents))
        return AlertPopupManager::Show(refusal);
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::GetPresent);
    std::vector<std::string> codes;
    m_recievedCharacters.clear();
    for (const auto& present : presents) {
        codes.push_back(present->ObjectCd);
        if (present->ItemKind == Core::ItemType::Character) m_recievedCharacters.push_back(present->MasterId);
    }
    // Remember how things are now, to show afterwards what the presents have changed.
    m_gains->Remember();
    m_recievedName = itemName;
    m_beforeLevel = PlayerLevel();

    // A present may advance a mission.
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForMissionCheck, true);
    const auto answer = [self = Engine::Ref(this), codes](bool isSuccess) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (!self) return;
        if (isSuccess) self->m_presentListView->GoToTop();
        self->m_presentListView->RefreshPresentList();
        if (isSuccess) self->RecievedPresent(codes);
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading,
        [codes, answer] { Core::Library<PresentManager>()->Receive(codes, answer); });
}

// Counts only the presents that were received. Any without room have stayed in the box.
void PresentView::RecievedPresent(const std::vector<std::string>& asked) {
    m_recievedCount = static_cast<size_t>(
        std::ranges::count_if(Core::Library<PresentManager>()->GetUserPresents(), [&](const auto& present) {
            const bool isAsked = std::ranges::find(asked, present->ObjectCd) != asked.end();
            return isAsked && present->IsReceived != 0;
        }));
    if (PlayerLevel() <= m_beforeLevel) return ShowGains();
    CommonMotionPlayer::OpenPlayerLevelUpMotion(IfAlive([this] { ShowGains(); }));
}

void PresentView::ShowGains() {
    m_gains->Play(m_recievedCharacters, PresentContext::AddUnloadList, [this] { ShowResult(); });
}

void PresentView::ShowResult() {
    const std::string text = m_recievedName.empty()
                                 ? Engine::Format(Texts::PresentGetAllMessage, m_recievedCount)
                                 : Engine::Format(Texts::PresentGetMessage, m_recievedName);
    AlertPopupManager::Show(text, {.Button = Texts::Button_Confirm});
}

} // namespace Gui::Present
