#include "features/expedition/screens/result/ExpeditionResultView.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/expedition/screens/ExpeditionContext.h"
#include "features/expedition/screens/ExpeditionView.h"
#include "features/expedition/screens/result/ExpeditionRewardItemHandler.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

#include <algorithm>

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionResultView, Core::BaseBehaviour, FIELD("window", m_frame), FIELD("list", m_itemList),
               FIELD("nothing", m_nothing), FIELD("shade", m_maskButton), FIELD("template", m_itemRC),
               FIELD("tap", m_TapMessageCG));

void ExpeditionResultView::OpenResultPopup(const Rewards& rewards, Callback closed) {
    m_callback = std::move(closed);
    m_maskButton->Clicked.RemoveAll(); // until the boxes are open
    m_TapMessageCG->SetAlpha(0);
    m_nothing->SetActive(rewards.empty());
    Host().SetActive(true);

    constexpr float EdgeWidth = 110, BoxWidth = 167, MinWidth = 520;
    const float width = std::max(EdgeWidth + BoxWidth * static_cast<float>(rewards.size()), MinWidth);
    m_frame->SetSize({width, m_frame->Size().Y});

    OpenPopupWindow(*m_frame, [this, rewards] {
        constexpr float OpeningDelay = 0.1f;
        CreateRewards(rewards);
        Engine::Timers::Once(this, OpeningDelay, [this] { OpenReward(); });
    });
}

void ExpeditionResultView::CreateRewards(const Rewards& rewards) {
    for (const auto& reward : rewards) {
        m_rewardHandlers.push_back(
            m_itemRC->Host().Copy(m_itemList).GetComponent<ExpeditionRewardItemHandler>());
        m_rewardHandlers.back()->CreateReward(*reward);
    }
}

void ExpeditionResultView::OpenReward() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::JngCommon);
    for (const auto& box : m_rewardHandlers) box->OpenBox();
    constexpr float OpeningTime = 1; // a tap before that would hide the rewards too early
    Engine::Timers::Once(this, OpeningTime, [this] {
        Listen(m_maskButton, Core::SeType::CloseButton, [this] { CloseResultPopup(); });
        m_TapMessageCG->FadeTo(1, 0.2f);
    });
}

void ExpeditionResultView::CloseResultPopup() {
    m_maskButton->Clicked.RemoveAll();
    ExpeditionContext::View().CloseCameraBloom();
    ClosePopupWindow(*m_frame, [this] {
        Host().SetActive(false);
        for (const auto& box : std::exchange(m_rewardHandlers, {})) box->Host().Destroy();
        const Callback closed = std::exchange(m_callback, nullptr);
        if (closed) closed();
    });
}

} // namespace Gui::Expedition
