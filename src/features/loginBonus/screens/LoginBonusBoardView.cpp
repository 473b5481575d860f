#include "features/loginBonus/screens/LoginBonusBoardView.h"

#include "bundles/BeforeLoadAssetUtils.h"
#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/item/widgets/CommonItemDetailPopup.h"
#include "framework/Finished.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"

namespace Gui::Loginbonus {

COMPONENT_TYPE(LoginBonusBoardView, Core::GameBaseView, FIELD("sheet", m_listViewController),
               FIELD("detail", m_itemDetailPopup), FIELD("window", m_windowOffset),
               FIELD("next", m_getButton), FIELD("nextText", m_getButtonText));

void LoginBonusBoardView::SetLoginBonusModels(const Bonuses& bonuses) {
    StartRoutine(ShowPages(bonuses));
}

Engine::Routine LoginBonusBoardView::ShowPages(Bonuses bonuses) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    co_await Core::Finished(
        [&](auto done) { BeforeLoadAssetUtils::LoadCharaIconFromLoginBonusModels(bonuses, done); });
    LoadingViewManager::Instance()->CloseLoadingWindow();
    for (const auto& bonus : bonuses) {
        m_windowOffset->SetActive(true);
        m_listViewController->SetParameter(
            UILoginBonusModel::SetData(*bonus, /*isBoard=*/true),
            [this](const CommonItemModel& item) { m_itemDetailPopup->Open(item); },
            LoginBonusBoardContext::AddUnloadList);
        const bool isLastPage = bonus == bonuses.back();
        m_getButtonText->SetText(isLastPage ? MessageConstants::Button_Back
                                            : MessageConstants::Button_NextPage);
        OpenPopupWindow(*m_windowOffset);
        co_await Core::Finished([this](auto done) { Listen(m_getButton, done); });
        co_await Core::Finished([this](auto done) { ClosePopupWindow(*m_windowOffset, done); });
        m_windowOffset->SetActive(false);
    }
    LoginBonusBoardContext::UnloadScene();
}

} // namespace Gui::Loginbonus
