#include "battle/hud/ExcepEffectController.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/hud/BattleUIController.h"
#include "battle/hud/CommandSelecter.h"
#include "battle/hud/ParticleEffect.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/CharacterBase.h"
#include "engine/Log.h"
#include "engine/assets/Resources.h"
#include "engine/figure/Figure.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/time/Tween.h"
#include "framework/CommonConstants.h"
#include "framework/ComponentUtils.h"
#include "framework/ListUtils.h"

#include <algorithm>

namespace Gui::Battle {

COMPONENT_TYPE(ExcepEffectController, Engine::Component);

using Core::ComponentUtils;
using Core::ListUtils;

namespace {

constexpr std::string_view CharaEffectName = "CharaSkeletonExcep";
constexpr std::string_view Buff = "ef_com_buff", Debuff = "ef_com_debuff", Heal = "ef_com_heal",
                           Cure = "ef_com_excepout", Shield = "ef_com_hp_shield";

bool IsSeenOnce(std::string_view effect) {
    constexpr std::string_view Effects[] = {Buff,
                                            Debuff,
                                            Heal,
                                            Cure,
                                            "ef_com_peeloffbuff_buff",
                                            "ef_com_peeloffbuff_debuff",
                                            "ef_com_pop_barrier_yellow",
                                            "ef_com_pop_barrier_green"};
    return std::ranges::find(Effects, effect) != std::end(Effects);
}

// Effects on large bosses are sized for the largest one, three times as tall as an adult. Returns the factor
// that fits them to this unit.
float SizeOn(const CharacterBase& unit) {
    constexpr float Largest = 3 * 1.75f;
    if (!unit.IsBigBoss() || !unit.Skeleton) return 1;
    return std::min(unit.Skeleton->Bounds().Height / Largest, 1.0f);
}

} // namespace

Engine::Ref<ExcepEffectController> ExcepEffectController::Find(const CharacterBase& unit) {
    return ComponentUtils::SafeGetComponent<ExcepEffectController>(
        unit.Self ? unit.Self->Find(CharaEffectName) : nullptr);
}

Engine::Ref<ExcepEffectController> ExcepEffectController::GetOrCreate(BattlePlayView& view,
                                                                      CharacterBase& unit) {
    if (const auto present = Find(unit)) return present;
    if (!unit.Self || unit.IsDead()) return {};
    Node object = view.BattleExcpRoot->Find(CharaEffectName);
    if (!object) {
        const auto effects =
            Engine::Resources::Load<Engine::ObjectTemplate>("Battle/Effect/common_ef_exception");
        if (!effects) return {};
        object = effects->Make(view.BattleExcpRoot);
        object->SetName(std::string(CharaEffectName));
    }
    const auto controller = object->GetComponent<ExcepEffectController>();
    controller->SetExcepParam(unit, view.BattleExcpRoot);
    // The effects are three times as large on a big boss, whose own object is scaled as well.
    object->SetLocalScale(unit.IsBigBoss() ? 3 / unit.Scale().X : 1);
    return controller;
}

void ExcepEffectController::SetExcepParam(CharacterBase& attacked, Node skeletonExcepParent) {
    CharaExcp = attacked;
    RootExcpPrarent = skeletonExcepParent;
    Host().SetParent(attacked.Self);
    Host().SetActive(true);
    HidenAllEf();
    ExcepUiRoot = {};
    if (BattleUtils::IsArmy(attacked))
        ExcepUiRoot = attacked.PlayView->UiController->BattleCommand->CardTransArrmy
                          .at(static_cast<size_t>(attacked.posIndex))
                          ->Find("Offset/BackGround/ExcepBuff");
}

bool ExcepEffectController::IsShown() const {
    return CharaExcp && CharaExcp->IsAlive() && BattlePlayBaseView::BattlePlayStatus != BattleState::Win;
}

bool ExcepEffectController::HasNothing() const {
    return ExcepLoopEfList.empty() && ExcepOnceEfList.empty() && ExcepLoopUiList.empty();
}

void ExcepEffectController::OnLateUpdate() {
    if (CharaExcp && CharaExcp->Model) Host().SetLocalPosition(CharaExcp->Model->LocalPosition() + m_place);
}

void ExcepEffectController::StartExcpEffect(const std::string& EfName, const std::string& UiName,
                                            Engine::Vector3 localPos) {
    m_place = localPos;
    OnLateUpdate(); // moves there at once
    CancelCalls();  // they let icons and effects take turns, and are started anew for the new list
    if (!UiName.empty() && ExcepUiRoot) {
        ListUtils::AddToNotDuplicate(ExcepLoopUiList, UiName);
        MainArmyUiPlay(EfName);
    } else if (ExcepLoopUiList.size() > 1) { // the icons keep taking turns
        CallRepeatedly(AnimaTime, AnimaTime, [this] { MainArmyUiLoopPlay(); });
    }

    if (EfName.empty()) return;
    if (IsSeenOnce(EfName)) {
        ListUtils::AddToNotDuplicate(ExcepOnceEfList, EfName);
    } else if (std::ranges::find(ExcepLoopEfList, EfName) == ExcepLoopEfList.end()) {
        HidenAllEf();
        LoopEfIndex = ExcepLoopEfList.size(); // the new one is next
        ExcepLoopEfList.push_back(EfName);
    }
    if (Host().IsActive()) StartRoutine(ExcepOnceEffectPlay());
}

void ExcepEffectController::StopExcdepEffectAndUI(const std::string& efName, const std::string& uiName) {
    if (!IsShown()) return ExcepRemoveAllEffectAndUi();
    if (!uiName.empty()) CheckAndRemoveMainArmyUiName(uiName);
    if (!efName.empty()) CheckAndRemoveEffectName(efName);
}

void ExcepEffectController::ExcepRemoveAllEffectAndUi() {
    CancelCalls();
    StopAllRoutines(); // otherwise pending effects would play on the next unit
    HidenAllEf();
    if (ExcepUiRoot) {
        HideIcon(/*slides=*/false);
        ExcepUiRoot->SetActive(false);
    }
    ExcepLoopEfList.clear();
    ExcepOnceEfList.clear();
    ExcepLoopUiList.clear();
    LoopEfIndex = LoopUiIndex = 0;
    CharaExcp = {};
    if (!RootExcpPrarent) return;
    Host().SetParent(RootExcpPrarent);
    Host().SetLocalPosition({});
}

// Effects

// Plays the newest of the effects that are seen once, then lets the lasting ones take turns.
Engine::Routine ExcepEffectController::ExcepOnceEffectPlay() {
    constexpr float WaitForEach = 1.5f, SecondsShown = 2;
    if (!IsShown()) {
        ExcepRemoveAllEffectAndUi();
        co_return;
    }
    if (ExcepOnceEfList.empty()) {
        CallRepeatedly(/*firstDelay=*/0, AnimaTime, [this] { ExcepLoopEffectPlay(); });
        co_return;
    }
    const std::string name = ExcepOnceEfList.back();
    if (const size_t waiting = ExcepOnceEfList.size(); waiting >= 2) // those before it are still playing
        co_await Engine::Seconds(static_cast<float>(waiting) * WaitForEach);
    if (IsShown()) { // the unit may have fallen during the wait
        PlayEffect(name);
        co_await Engine::Seconds(SecondsShown);
        std::erase(ExcepOnceEfList, name);
        StopEffect(name);
    }

    const float timeForOthers = static_cast<float>(ExcepOnceEfList.size()) * AnimaTime;
    CallRepeatedly(timeForOthers, AnimaTime, [this] { ExcepLoopEffectPlay(); });
}

void ExcepEffectController::ExcepLoopEffectPlay() {
    if (!IsShown() || HasNothing()) return ExcepRemoveAllEffectAndUi();
    if (ExcepLoopEfList.empty()) return;
    if (LoopEfIndex >= ExcepLoopEfList.size()) LoopEfIndex = 0;
    PlayEffect(ExcepLoopEfList[LoopEfIndex++]);
}

void ExcepEffectController::PlayEffect(const std::string& name) {
    HidenAllEf();
    const Node effect = Host().Find(name);
    if (!effect) return Engine::Log::Debug("Node Found AnimeName " + name);
    // Shields face the opponents.
    const bool isTurned = name == Shield && CharaExcp->UnitType != BattleUnitType::Army;
    effect->SetLocalRotation({0, isTurned ? 180.0f : 0, 0});
    effect->SetLocalScale(SizeOn(*CharaExcp));
    effect->SetActive(true);
    UpdateExcepEffectSorting();
}

void ExcepEffectController::StopEffect(const std::string& name) {
    ComponentUtils::SetActiveTransform(Host().Find(name), false);
}

void ExcepEffectController::HidenAllEf() {
    for (Engine::SceneObject* effect : Host().Children()) effect->SetActive(false);
}

void ExcepEffectController::UpdateExcepEffectSorting() {
    if (!CharaExcp) return;
    for (Engine::SceneObject* effect : Host().Children())
        if (const auto particles = effect->GetComponent<ParticleEffect>();
            particles && effect->IsActiveSelf())
            particles->ChangeEffectSort(std::string(Core::LayerConfig::LayerName_Default),
                                        CharaExcp->ModelSort + 1);
}

void ExcepEffectController::CheckAndRemoveEffectName(const std::string& efName) {
    if (std::erase(ExcepLoopEfList, efName) == 0) return;
    StopEffect(efName);
    LoopEfIndex = 0;
}

// Icons

void ExcepEffectController::ShowIcon(const std::string& name, bool slides) {
    UiKeyName = name;
    ExcepUiRoot->SetActive(true);
    m_icon = ExcepUiRoot->Find(name + "/Icon");
    if (!m_icon) return;
    Engine::Tweens::KillOf(*m_icon); // it may still be sliding away
    m_icon->SetActive(true);
    m_icon->SetLocalPosition({0, slides ? -UIIconY : 0});
    if (slides) Engine::Tweens::MoveLocalY(*m_icon, 0, SlideSeconds);
}

void ExcepEffectController::HideIcon(bool slides) {
    const Node icon = std::exchange(m_icon, {});
    if (!icon) return;
    Engine::Tweens::KillOf(*icon);
    if (!slides) return icon->SetActive(false);
    Engine::Tweens::MoveLocalY(*icon, -UIIconY, SlideSeconds).OnComplete(icon, [icon] {
        icon->SetActive(false);
    });
}

// Shows the newest icon first, for two turns.
void ExcepEffectController::MainArmyUiPlay(const std::string& efName) {
    if (!IsShown() || ExcepLoopUiList.empty()) {
        const bool endsByItself = efName == Heal || efName == Cure; // and then removes everything
        if (!endsByItself) ExcepRemoveAllEffectAndUi();
        return;
    }
    HideIcon(/*slides=*/false);
    ShowIcon(ExcepLoopUiList.back(), /*slides=*/false);
    CallRepeatedly(2 * AnimaTime, AnimaTime, [this] { MainArmyUiLoopPlay(); });
    LoopUiIndex = 0;
}

void ExcepEffectController::MainArmyUiLoopPlay() {
    if (!IsShown() || ExcepLoopUiList.empty()) return ExcepRemoveAllEffectAndUi();
    if (LoopUiIndex >= ExcepLoopUiList.size()) LoopUiIndex = 0;
    const std::string next = ExcepLoopUiList[LoopUiIndex++];
    if (next == UiKeyName && m_icon) return; // it is already there
    HideIcon(/*slides=*/true);
    ShowIcon(next, /*slides=*/true);
}

void ExcepEffectController::CheckAndRemoveMainArmyUiName(const std::string& uiName) {
    const auto place = std::ranges::find(ExcepLoopUiList, uiName);
    if (!ExcepUiRoot || place == ExcepLoopUiList.end()) return;
    ExcepLoopUiList.erase(place);
    HideIcon(/*slides=*/false);
    LoopUiIndex = 0;
    if (ExcepLoopUiList.empty())
        ExcepUiRoot->SetActive(false);
    else
        ShowIcon(ExcepLoopUiList.back(), /*slides=*/false);
}

} // namespace Gui::Battle
