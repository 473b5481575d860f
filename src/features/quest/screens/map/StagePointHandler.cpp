#include "features/quest/screens/map/StagePointHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/map/NormalStageView.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "ui/buttons/ImageToggleViewHandler.h"

#include <cmath>

namespace Gui::Quest {

COMPONENT_TYPE(StagePointHandler, Core::BaseBehaviour, FIELD("button", m_tapEvent),
               FIELD("picture", m_questPointSprite), FIELD("line", m_line), FIELD("openLine", m_openLine),
               FIELD("lockedLine", m_lockedLine), FIELD("new", m_newMark),
               FIELD("starRow", m_clearStatusParent), FIELD("stars", m_clearStatusHandlers),
               FIELD("lock", m_lockIcon));

void StagePointHandler::InitStartPoint(const QuestAreaModel& area) {
    m_questData = nullptr;
    m_userQuestData = nullptr;
    Host().SetAnchoredPosition(area.StartPosition());
    m_tapEvent->Clicked.RemoveAll();
    m_newMark->SetActive(false);
    m_clearStatusParent->SetActive(false);
    m_lockIcon->SetActive(false);
    m_questPointSprite->SetColour({1, 1, 1, 1});
    SetPointImage(area.PointType);
}

void StagePointHandler::InitStagePoint(const Engine::Ptr<const QuestDataModel>& quest,
                                       const Engine::Ptr<UserQuestModel>& userQuest) {
    m_questData = quest;
    m_userQuestData = userQuest;
    Host().SetAnchoredPosition(quest->Position());
    m_tapEvent->Clicked.RemoveAll();
    if (userQuest)
        UiEventExtensions::AddListenerCheckEventSystem(m_tapEvent->Clicked, this,
                                                       [this] { OnClickStagePoint(); });
    m_newMark->SetActive(userQuest && userQuest->PlayCount == 0);
    m_lockIcon->SetActive(!userQuest);
    const float brightness = userQuest ? 1.0f : 0.5f; // locked quests are dark
    m_questPointSprite->SetColour({brightness, brightness, brightness, 1});
    ShowClearStatus();
    SetPointImage(quest->PointType);
}

// Lights the stars from the left: one for clearing the quest, and one for each of the other two flags.
void StagePointHandler::ShowClearStatus() {
    m_clearStatusParent->SetActive(m_userQuestData != nullptr);
    size_t litStars = 0;
    if (IsClear()) litStars = 1 + m_userQuestData->IsDownClear() + m_userQuestData->IsNoDownClear();
    for (size_t i = 0; i < m_clearStatusHandlers.size(); ++i)
        m_clearStatusHandlers[i]->ActiveToggle(i < litStars);
}

void StagePointHandler::SetPointImage(int32_t pointType) {
    m_line->Host().SetActive(false);
    m_picture.Show(Engine::Format(AssetBundleNameConst::AssetName_QuestLandMark, pointType),
                   QuestContext::AddUnloadList, IntoResizedImage(m_questPointSprite));
}

void StagePointHandler::DrawStageLine(const StagePointHandler& next) {
    constexpr float DegreesPerRadian = 57.29578f, Thickness = 30;
    const Engine::Vector2 line = next.Host().AnchoredPosition() - Host().AnchoredPosition();
    m_line->Host().SetActive(true);
    m_line->Host().SetLocalRotation({0, 0, std::atan2(line.Y, line.X) * DegreesPerRadian});
    m_line->Host().SetSize({std::hypot(line.X, line.Y), Thickness});
    m_line->SetSprite(next.m_userQuestData ? m_openLine : m_lockedLine);
}

Engine::Routine StagePointHandler::AnimateUnlock(Engine::Ref<StagePointHandler> before) {
    constexpr float LineDuration = 0.7f, PictureDuration = 0.4f;
    before->m_line->SetFill(0);
    m_questPointSprite->Host().SetLocalScale(0);
    // The loading window may still cover the map.
    while (LoadingViewManager::Instance()->IsLoadingActived()) co_await Engine::NextFrame();
    before->m_line->FillTo(1, LineDuration);
    Engine::Tweens::Scale(m_questPointSprite->Host(), 1, PictureDuration)
        .SetDelay(LineDuration)
        .SetEase(Engine::Ease::OutBounce);
}

void StagePointHandler::SetTargetPoint() {
    m_clearStatusParent->SetActive(false);
}

void StagePointHandler::SetButtonEnable(bool isEnabled) {
    m_tapEvent->SetEnabled(isEnabled);
}

void StagePointHandler::OnClickStagePoint() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
    QuestContext::View().Map().GoTo(*this);
}

} // namespace Gui::Quest
