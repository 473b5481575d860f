#include "features/expedition/screens/map/ExpeditionSearchPointHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/Random.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/expedition/ExpeditionCheckUtils.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/expedition/screens/ExpeditionContext.h"
#include "features/expedition/screens/ExpeditionView.h"
#include "features/quest/QuestManager.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/LibraryManager.h"
#include "texts/ExpeditionMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionSearchPointHandler, Core::BaseBehaviour, FIELD("button", m_TapLandMark),
               FIELD("picture", m_landMark), FIELD("lock", m_Lock), FIELD("name", m_landName),
               FIELD("plate", m_landNameCG), FIELD("guidePlace", m_NaviCharaParent),
               FIELD("guide", m_naviChara));

namespace Texts = MessageConstants;
using CoreManager::Expedition::ExpeditionCheckUtils;
using CoreManager::Expedition::ExpeditionManager;
using CoreManager::Quest::QuestManager;
using Engine::Format;
using Engine::Tweens;

namespace {

constexpr char RunningMotion[] = "walk_battle", FinishedMotion[] = "win";
constexpr int32_t NoCharacter = 0;

} // namespace

void ExpeditionSearchPointHandler::SetSearchPointInfo(const Expedition& expedition) {
    m_expeditionMaster = expedition;
    Host().SetAnchoredPosition(*expedition->Position());
    Listen(m_TapLandMark, [this] { OnClickLandMark(); });
    SetPoint();
}

void ExpeditionSearchPointHandler::SetPoint() {
    m_userExpedition =
        Core::Library<ExpeditionManager>()->GetUserExpedition(m_expeditionMaster->ExpeditionId);
    m_landNameCG->SetAlpha(0);
    m_picture.Show(Format(AssetBundleNameConst::AssetName_QuestLandMark, m_expeditionMaster->PointType),
                   ExpeditionContext::AddUnloadList, IntoResizedImage(m_landMark));
    m_Lock->SetActive(!IsOpen());
    const float brightness = IsOpen() ? 1.0f : 0.5f;
    m_landMark->SetColour({brightness, brightness, brightness, 1});
    SetExpeditionStatus();
    ShowMember();
    Host().SetLocalScale(0); // until OpenSearchPoint lets it pop up
}

void ExpeditionSearchPointHandler::OpenSearchPoint(float delay) {
    Tweens::Scale(Host(), 1, 0.3f).SetDelay(delay).SetEase(Engine::Ease::OutBack).OnComplete(this, [this] {
        m_landNameCG->FadeTo(1, 0.3f);
    });
}

bool ExpeditionSearchPointHandler::IsOpen() const {
    const auto quest = Core::Library<QuestManager>()->GetUserQuestData(m_expeditionMaster->OpenQuestId);
    return quest && quest->IsClear();
}

void ExpeditionSearchPointHandler::ShowMember() {
    m_NaviCharaParent->SetActive(false);
    const bool isAnyoneHere = m_userExpedition && !m_userExpedition->StartDate.empty() &&
                              !m_userExpedition->DeckCharacterCds.empty();
    if (!isAnyoneHere) return m_naviChara->Show(NoCharacter, {}); // also drops a figure that is still loading

    const std::vector<std::string>& members = m_userExpedition->DeckCharacterCds;
    const auto chosen = Engine::Random::Integer(0, static_cast<int32_t>(members.size()));
    const auto member = Core::Library<CoreManager::Character::CharacterManager>()->GetUserCharacter(
        members[static_cast<size_t>(chosen)]);
    const int32_t assetName =
        member && member->MainMaster ? member->MainMaster->CharacterAssetname : NoCharacter;
    m_naviChara->Show(assetName, ExpeditionContext::AddUnloadList, [this] {
        m_NaviCharaParent->SetActive(true);
        m_NaviCharaParent->SetLocalScale(0);
        Tweens::Scale(*m_NaviCharaParent, 1, 0.3f).SetEase(Engine::Ease::OutBounce);
    });
}

// Status and time left

void ExpeditionSearchPointHandler::SetExpeditionStatus() {
    m_hudFluffyTweener.Kill();
    m_messageTweener.Kill();
    m_countdown.Dispose();
    m_landMark->Host().SetLocalScale(1);
    m_landName->SetAlpha(1);
    m_isShowName = true;
    if (!m_userExpedition || m_userExpedition->StartDate.empty())
        return m_landName->SetText("<color=white>" + m_expeditionMaster->Title + "</color>");
    m_naviChara->PlayMotion(RunningMotion);
    m_landName->SetText(Format(Texts::ExpeditionRunningTitle, m_expeditionMaster->Title));
    CountDown();
    if (ExpeditionCheckUtils::SecondsLeft(*m_userExpedition) > 0)
        m_countdown = Engine::Timers::EveryWhileActive(*this, 1, [this](int64_t) { CountDown(); });
}

void ExpeditionSearchPointHandler::CountDown() {
    const int32_t seconds = ExpeditionCheckUtils::SecondsLeft(*m_userExpedition);
    if (seconds == 0) return Finish();
    if (!m_isShowName) m_landName->SetText(ExpeditionView::TimeText(seconds));
    if (seconds % 2 == 0) SwapText();
}

void ExpeditionSearchPointHandler::SwapText() {
    m_messageTweener.Kill();
    m_messageTweener = m_landName->FadeTo(0, 0.2f).OnComplete(this, [this] {
        m_isShowName = !m_isShowName;
        m_landName->SetText(
            m_isShowName ? Format(Texts::ExpeditionRunningTitle, m_expeditionMaster->Title)
                         : ExpeditionView::TimeText(ExpeditionCheckUtils::SecondsLeft(*m_userExpedition)));
        m_messageTweener = m_landName->FadeTo(1, 0.2f);
    });
}

void ExpeditionSearchPointHandler::Finish() {
    m_messageTweener.Kill();
    m_countdown.Dispose();
    m_isShowName = true;
    m_landName->SetAlpha(1);
    m_landName->SetText(Texts::ExpeditionFinished);
    m_naviChara->PlayMotion(FinishedMotion);
    m_hudFluffyTweener = Tweens::Scale(m_landMark->Host(), 1.1f, 0.5f)
                             .SetEase(Engine::Ease::InOutCubic)
                             .SetEndless(Engine::Repeat::BackAndForth);
}

// Taps

void ExpeditionSearchPointHandler::OnClickLandMark() {
    if (IsOpen())
        ExpeditionContext::View().OpenExpediting(m_expeditionMaster);
    else
        ShowUnlockCondition();
}

void ExpeditionSearchPointHandler::ShowUnlockCondition() const {
    const auto quests = Core::Library<QuestManager>();
    const auto quest = quests->GetQuestMasterData(m_expeditionMaster->OpenQuestId);
    const auto area = quest ? quests->GetQuestAreaMasterData(quest->AreaId) : nullptr;
    const std::string message = Format(Texts::ExpeditionLandmarkUnlockConditionMessage,
                                       quest ? quest->QuestName : "", area ? area->AreaName : "");
    AlertPopupManager::Instance()->OpenAlertPopup(PopupType::CloseButton, message, m_expeditionMaster->Title);
}

} // namespace Gui::Expedition
