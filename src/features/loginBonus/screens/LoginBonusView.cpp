#include "features/loginBonus/screens/LoginBonusView.h"

#include "bundles/BeforeLoadAssetUtils.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/item/widgets/CommonItemDetailPopup.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "features/loginBonus/screens/BonusDescriptionViewController.h"
#include "features/loginBonus/screens/LoginBonusContext.h"
#include "framework/EventSystemUtils.h"
#include "framework/Finished.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Loginbonus {

COMPONENT_TYPE(LoginBonusView, Core::GameBaseView, FIELD("sheet", m_listViewController),
               FIELD("description", m_discriptionViewController), FIELD("detail", m_itemDetailPopup),
               FIELD("window", m_windowOffset), FIELD("get", m_getButton), FIELD("navigator", m_navigator),
               FIELD("navigatorAsset", m_navigatorAsset));

using Core::Sound::SoundManager;
using CoreManager::LoginBonus::LoginBonusManager;

void LoginBonusView::InitializeFromService() {
    m_windowOffset->SetActive(false);
    SoundManager::Instance()->LoadVoiceData(Core::VoiceType::Cast4);
    StartRoutine(StartFlow());
}

// Skips single-day bonuses: they have a window of their own, or none.
Engine::Routine LoginBonusView::StartFlow() {
    const auto bonuses = Core::Library<LoginBonusManager>()->GetLoginBonusModel();
    std::vector<UILoginBonusModel> sheets;
    for (const auto& bonus : bonuses) {
        if (!bonus->MainMaster) continue;
        const bool isSingleDay = bonus->MainMaster->LoginBonusDays == 1 ||
                                 bonus->LoginBonusType() == Core::LoginBonusType::CAMPAIGN;
        if (isSingleDay) continue;
        const UILoginBonusModel sheet = UILoginBonusModel::SetData(*bonus, /*isBoard=*/false);
        if (!sheet.IsFinished()) sheets.push_back(sheet);
    }

    if (!sheets.empty()) {
        m_navigator->Show(m_navigatorAsset, LoginBonusContext::AddUnloadList);
        co_await Core::Finished(
            [&](auto done) { BeforeLoadAssetUtils::LoadCharaIconFromLoginBonusModels(bonuses, done); });
        co_await Core::Finished([](auto done) { LoadingViewManager::Instance()->CloseLoadingWindow(done); });
    }

    for (const UILoginBonusModel& sheet : sheets) co_await Show(sheet);
    SoundManager::Instance()->VoiceDataClear();
    LoginBonusContext::UnloadScene();
}

Engine::Routine LoginBonusView::Show(UILoginBonusModel sheet) {
    m_windowOffset->SetActive(true);
    m_listViewController->SetParameter(
        sheet, [this](const CommonItemModel& item) { m_itemDetailPopup->Open(item); },
        LoginBonusContext::AddUnloadList);
    m_discriptionViewController->SetLoginBonusInfo(sheet);
    m_getButton->Clicked.RemoveAll(); // it works again after the animation

    constexpr float WindowOpeningTime = 0.3f;
    OpenPopupWindow(*m_windowOffset);
    InputLock input = InputLock::Take();
    co_await Engine::Seconds(WindowOpeningTime);
    co_await m_listViewController->DoGetItemAction();
    input.Release();

    co_await Core::Finished(
        [this](auto done) { m_discriptionViewController->OpenBonusDescriptionView(done); });
    co_await Core::Finished([this](auto done) { Listen(m_getButton, done); });
    co_await Core::Finished([this](auto done) { ClosePopupWindow(*m_windowOffset, done); });
    m_windowOffset->SetActive(false);
}

} // namespace Gui::Loginbonus
