#include "features/character/widgets/MapNavigator.h"

#include "bundles/TemplatePathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/stage/ObjectTemplate.h"
#include "features/character/widgets/StandingCharacter.h"
#include "framework/EventSystemUtils.h"

namespace Gui {

COMPONENT_TYPE(MapNavigator, Core::BaseBehaviour, FIELD("anchor", m_naviCharaOffset));

namespace {

constexpr float AppearTime = 0.3f, DisappearTime = 0.2f;

} // namespace

void MapNavigator::StandAt(Engine::Vector3 worldPlace, const UnloadListAction& addUnloadList) {
    m_naviCharaOffset->SetWorldPosition(worldPlace);
    m_naviCharaOffset->SetLocalRotation({});
    if (!m_naviChara) MakeNaviChara();
    AppearChara();
    m_naviChara->ShowLeader(addUnloadList, IfAlive([this] { PopUp(); })); // again, now that it can be seen
}

void MapNavigator::MakeNaviChara() {
    const auto figure =
        Engine::Resources::Load<Engine::ObjectTemplate>(TemplatePathConstants::QuestSkeletonCharacter_Path);
    m_naviChara = figure->Make(m_naviCharaOffset).GetComponentBelow<StandingCharacter>(/*withHidden=*/true);
}

void MapNavigator::PlayMotion(const char* motion) {
    if (m_naviChara) m_naviChara->PlayMotion(motion);
}

void MapNavigator::AppearChara() {
    m_naviCharaOffset->SetActive(true);
    PlayMotion("idle");
    PopUp();
}

void MapNavigator::PopUp() {
    m_scaling.Kill();
    m_naviCharaOffset->SetLocalScale(0);
    m_scaling = Engine::Tweens::Scale(*m_naviCharaOffset, 1, AppearTime).SetEase(Engine::Ease::OutBounce);
}

void MapNavigator::DisappearChara(Callback callback) {
    m_scaling.Kill();
    m_naviCharaOffset->SetLocalScale(1);
    m_scaling = Engine::Tweens::Scale(*m_naviCharaOffset, 0, DisappearTime)
                    .SetEase(Engine::Ease::InBounce)
                    .OnComplete(this, [this, callback = std::move(callback)] {
                        if (callback) callback();
                        m_naviCharaOffset->SetActive(false);
                    });
}

void MapNavigator::CloseCharacter() {
    m_scaling.Kill();
    m_naviCharaOffset->SetActive(false);
}

void MapNavigator::WalkTo(const std::vector<Engine::Vector3>& worldPlaces, bool isHurried,
                          Callback callback) {
    auto arrive = [this, callback = std::move(callback), input = InputLock::Take()]() mutable {
        m_naviCharaOffset->SetActive(false);
        callback();
        input.Release();
    };
    if (worldPlaces.empty()) return arrive();

    constexpr float WalkTime = 0.7f, HurriedWalkTime = 0.01f; // from one place to the next
    constexpr float HurriedRest = 0.25f;
    m_scaling.Complete();
    const bool isRight = m_naviCharaOffset->WorldPosition().X <= worldPlaces.back().X;
    m_naviCharaOffset->SetLocalRotation({0, isRight ? 0.0f : 180.0f, 0}); // figures face right
    if (!isHurried) PlayMotion("walk");
    Engine::Sequence walk(this);
    for (const Engine::Vector3& place : worldPlaces)
        walk.Append(Engine::Tweens::Move(*m_naviCharaOffset, place, isHurried ? HurriedWalkTime : WalkTime)
                        .SetEase(Engine::Ease::Linear));
    if (isHurried) walk.AppendInterval(HurriedRest);
    walk.OnComplete(this, arrive);
}

} // namespace Gui
