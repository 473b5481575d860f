#include "features/quest/screens/map/StageNaviCharaController.h"

#include "bundles/TemplatePathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/figure/Figure.h"
#include "engine/stage/ObjectTemplate.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/map/StagePointHandler.h"
#include "ui/EventSystemUtils.h"

namespace Gui::Quest {

COMPONENT_TYPE(StageNaviCharaController, Core::BaseBehaviour, FIELD("anchor", m_naviCharaOffset));

void StageNaviCharaController::OpenNaviChara(const StagePointHandler& point) {
    m_questIndex = point.GetHandlerIndex();
    m_naviCharaOffset->SetWorldPosition(point.Host().WorldPosition());
    m_naviCharaOffset->SetLocalRotation({});
    if (!m_naviChara) LoadNaviChara();
    AppearChara();
}

void StageNaviCharaController::LoadNaviChara() {
    const auto figure =
        Engine::Resources::Load<Engine::ObjectTemplate>(TemplatePathConstants::QuestSkeletonCharacter_Path);
    if (!figure) return;
    const auto model = figure->Make(m_naviCharaOffset).Find("Model");
    m_naviChara = model->GetComponent<Engine::Figure>();
    model->GetComponent<StandingCharacter>()->ShowLeader(QuestContext::AddUnloadList);
}

void StageNaviCharaController::PlayMotion(const char* motion) {
    if (m_naviChara && m_naviChara->Character()) m_naviChara->Play(motion, true);
}

void StageNaviCharaController::AppearChara() {
    m_naviCharaOffset->SetActive(true);
    PlayMotion("idle");
    m_scaling.Kill();
    m_naviCharaOffset->SetLocalScale(0);
    m_scaling = Engine::Tweens::Scale(*m_naviCharaOffset, 1, 0.3f).SetEase(Engine::Ease::OutBounce);
}

void StageNaviCharaController::DisappearChara(Callback callback) {
    m_scaling.Kill();
    m_naviCharaOffset->SetLocalScale(1);
    m_scaling = Engine::Tweens::Scale(*m_naviCharaOffset, 0, 0.2f)
                    .SetEase(Engine::Ease::InBounce)
                    .OnComplete(this, [this, callback = std::move(callback)] {
                        if (callback) callback();
                        m_naviCharaOffset->SetActive(false);
                    });
}

void StageNaviCharaController::CloseCharacter() {
    m_scaling.Kill();
    m_naviCharaOffset->SetActive(false);
}

void StageNaviCharaController::MoveNaviCharacter(const std::vector<Engine::Ref<StagePointHandler>>& path,
                                                 bool isHurried, Callback callback) {
    EventSystemUtils::Instance()->SetEventSystem(false);
    const auto arrive = [this, callback = std::move(callback)] {
        m_naviCharaOffset->SetActive(false);
        callback();
    };
    if (path.empty()) return arrive();

    const StagePointHandler& goal = *path.back();
    m_questIndex = goal.GetHandlerIndex();
    m_scaling.Complete();
    const bool isRight = m_naviCharaOffset->WorldPosition().X <= goal.Host().WorldPosition().X;
    m_naviCharaOffset->SetLocalRotation({0, isRight ? 0.0f : 180.0f, 0});
    if (!isHurried) PlayMotion("walk");
    Engine::Sequence walk(this);
    for (const auto& point : path)
        walk.Append(
            Engine::Tweens::Move(*m_naviCharaOffset, point->Host().WorldPosition(), isHurried ? 0.01f : 0.7f)
                .SetEase(Engine::Ease::Linear));
    if (isHurried) walk.AppendInterval(0.25f);
    walk.OnComplete(this, arrive);
}

} // namespace Gui::Quest
