#include "features/expedition/screens/result/ExpeditionCollectEndResultView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/widgets/Button.h"
#include "features/expedition/records/ExpeditionEndModel.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/expedition/screens/result/ExpeditionCharacterStatusHandler.h"
#include "features/expedition/screens/result/ExpeditionRewardItemHandler.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionCollectEndResultView, Core::BaseBehaviour, FIELD("window", m_frame),
               FIELD("content", m_content), FIELD("contentFade", m_contentCanvasGroup),
               FIELD("prompt", m_confirm), FIELD("shade", m_maskButton), FIELD("ground", m_frameButton),
               FIELD("title", m_contentTitle), FIELD("members", m_characterRC), FIELD("boxes", m_itemList),
               FIELD("box", m_itemRC), FIELD("nothing", m_itemEmptyRC));

using CoreManager::Expedition::ExpeditionEndModel;

namespace {

constexpr float BoxOpeningTime = 1.2f; // of ExpeditionRewardItemHandler::OpenBox

} // namespace

float ExpeditionResultRewardData::Open() const {
    if (handlers.empty()) return 0;
    for (const auto& member : characterHandlers) member->OpenCharacterLevelUp();
    for (const auto& box : handlers) box->OpenBox();
    return BoxOpeningTime;
}

void ExpeditionCollectEndResultView::Open(const Results& results, const Members& members,
                                          const ExpeditionMembers& before, const ExpeditionMembers& after) {
    if (results.empty()) return;
    m_confirm->SetActive(false);
    m_frame->SetLocalScale(0);
    m_contentCanvasGroup->SetAlpha(0);
    m_contentCanvasGroup->SetInteractable(false);
    Host().SetActive(true);
    StartRoutine(InitItems(this, results, members, before, after, InputLock::Take()));
}

// Builds one expedition per frame, to keep each frame short.
Engine::Routine ExpeditionCollectEndResultView::InitItems(Engine::Ref<ExpeditionCollectEndResultView> self,
                                                          Results results, Members members,
                                                          ExpeditionMembers before, ExpeditionMembers after,
                                                          InputLock input) {
    for (const auto& result : results) {
        self->m_expeditionResultRewardList.push_back(
            self->CreateGroup(*result, members[result->ExpeditionId], before, after));
        co_await Engine::NextFrame();
    }
    self->OpenPopupWindow(*self->m_frame,
                          [self, input] { self->StartRoutine(OpenPopupFinished(self, input)); });
}

ExpeditionResultRewardData
ExpeditionCollectEndResultView::CreateGroup(const ExpeditionEndModel& result,
                                            const std::vector<std::string>& members,
                                            const ExpeditionMembers& before, const ExpeditionMembers& after) {
    ExpeditionResultRewardData group;
    const auto& expedition = result.UserExpedition;
    CreateRow(m_contentTitle)
        .GetComponentBelow<Engine::Label>(/*withHidden=*/true)
        ->SetText(expedition && expedition->MainMaster ? expedition->MainMaster->Title : "");
    if (!members.empty()) {
        group.characterHandlers =
            CreateRow(m_characterRC)
                .GetComponentsBelow<ExpeditionCharacterStatusHandler>(/*withHidden=*/true);
        for (size_t i = 0; i < group.characterHandlers.size(); ++i) {
            const std::string characterCd = i < members.size() ? members[i] : ""; // an empty code hides it
            group.characterHandlers[i]->SetCharacterLevelUp(before, after, characterCd);
        }
    }
    Engine::SceneObject& boxes = CreateRow(result.Rewards.empty() ? m_itemEmptyRC : m_itemList);
    for (const auto& reward : result.Rewards) {
        group.handlers.push_back(m_itemRC->Host().Copy(&boxes).GetComponent<ExpeditionRewardItemHandler>());
        group.handlers.back()->CreateReward(*reward);
    }
    return group;
}

Engine::SceneObject& ExpeditionCollectEndResultView::CreateRow(const Engine::Ref<Engine::SceneObject>& row) {
    Engine::SceneObject& copy = row->Copy(m_content);
    copy.SetActive(true);
    m_rows.emplace_back(&copy);
    return copy;
}

float ExpeditionCollectEndResultView::ScrollThrough() {
    constexpr float UnitsPerSecond = 450;
    constexpr float Delay = 0.2f;
    const float distance = std::max(0.0f, m_content->Size().Y - m_content->Parent()->Size().Y);
    m_content->SetAnchoredPosition({m_content->AnchoredPosition().X, 0});
    const float seconds = distance / UnitsPerSecond;
    Engine::Tweens::MoveAnchored(*m_content, {m_content->AnchoredPosition().X, distance}, seconds)
        .SetDelay(Delay)
        .SetEase(Engine::Ease::Linear);
    return Delay + seconds;
}

Engine::Routine
ExpeditionCollectEndResultView::OpenPopupFinished(Engine::Ref<ExpeditionCollectEndResultView> self,
                                                  InputLock input) {
    self->m_contentCanvasGroup->SetAlpha(1);
    co_await Engine::NextFrame();
    float secondsLeft = self->ScrollThrough(); // until all animations have ended
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::JngCommon);
    for (const ExpeditionResultRewardData& group : self->m_expeditionResultRewardList) {
        constexpr float Pause = 0.3f;
        co_await Engine::Seconds(Pause);
        const float openingTime = group.Open();
        secondsLeft = std::max(secondsLeft - Pause, openingTime);
    }
    // Leaves time to notice an expedition that has found nothing.
    if (std::ranges::any_of(self->m_expeditionResultRewardList,
                            [](const auto& group) { return group.handlers.empty(); }))
        secondsLeft = std::max(secondsLeft, 1.0f);
    co_await Engine::Seconds(secondsLeft);

    self->m_contentCanvasGroup->SetInteractable(true);
    self->m_confirm->SetActive(true);
    for (const auto& button : {self->m_maskButton, self->m_frameButton})
        self->Listen(button, Core::SeType::None, [self] { self->OnNext(); });
    input.Release();
}

void ExpeditionCollectEndResultView::OnNext() {
    for (const auto& button : {m_maskButton, m_frameButton}) button->Clicked.RemoveAll();
    ClosePopupWindow(*m_frame, [this] {
        m_expeditionResultRewardList.clear();
        for (const auto& row : std::exchange(m_rows, {})) row->Destroy();
        Host().SetActive(false);
    });
}

} // namespace Gui::Expedition
