#include "battle/hud/BattleCharacterHUD.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/hud/BattleUIController.h"
#include "battle/hud/CommandSelecter.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleUtils.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/figure/Figure.h"

namespace Gui::Battle {

COMPONENT_TYPE(BattleCharacterHUD, Engine::Component, CHILD_PATH("SkillGauge/Gauge/01/Hp"),
               CHILD_PATH("HpGauge/Gauge"), CHILD_PATH("Damage"), CHILD_PATH("Recovery/Counter/Number"),
               CHILD_PATH("MissDamage/BaseAttackMiss"), CHILD_PATH("Critical/AttackCritical"),
               CHILD_PATH("BarrierProtect/AttackBarrierProtect"),
               CHILD_PATH("Support/PlayerName/BackGround/Text"),
               CHILD_PATH("Support/TimeDown/BackGround/Time"));

namespace {

constexpr auto HugeBoss = Core::EnemyBossType::NORMAL_BOSS11;

bool IsOpponent(const CharacterBase& character) {
    return character.UnitType == BattleUnitType::Enemy && PlayManageSingleton::Instance().IsPvp();
}

} // namespace

void BattleCharacterHUD::InitCharacterHUD(BattlePlayView& playView, CharacterBase& character, int32_t index) {
    BattleView = playView;
    const auto part = [this](const char* name) -> Engine::SceneObject& { return *Host().Find(name); };
    HpGauge = std::make_unique<ArmyHPGauge>(character.UnitType, character.ModelType, part("HpGauge"),
                                            playView.UiController->BattleCommand, index);
    DamageShow = std::make_unique<DamageDisplay>(part("Damage"));
    Recovery = std::make_unique<RecoveryDisplay>(part("Recovery"));
    MissDamageDisplay = std::make_unique<AttackMissManager>(part("MissDamage"));
    CriticalParent = std::make_unique<AttackWordManager>(part("Critical"), "AttackCritical");
    BarrierProtectParent =
        std::make_unique<AttackWordManager>(part("BarrierProtect"), "AttackBarrierProtect");
    SupportChara =
        BattleUtils::IsSupportArmy(character) ? std::make_unique<SupportTimeBar>(part("Support")) : nullptr;
    m_skillFill = {};
    if (!IsOpponent(character)) return;
    part("SkillGauge").SetActive(true);
    m_skillFill = part("SkillGauge/Gauge/01/Hp").GetComponent<Engine::Image>();
}

void BattleCharacterHUD::InitCharaHUDPosition(CharacterBase& character) {
    character.SetPosition({});
    Host().SetWorldPosition(character.WorldButtomPos());
    const auto place = [this](const char* name, Engine::Vector3 position) {
        Host().Find(name)->SetLocalPosition(position);
    };
    const bool isHuge = character.BossType == HugeBoss, isBig = character.IsBigBoss();
    place("HpGauge", isHuge ? Engine::Vector3{75, 260} : Engine::Vector3{0, isBig ? 225.0f : 125.0f});
    for (const char* number : {"Damage", "Recovery"}) place(number, {0, isBig ? 150.0f : 50.0f});
    for (const char* word : {"MissDamage", "Critical", "BarrierProtect"}) place(word, {0, isBig ? 50.0f : 0});
    if (isHuge) Host().Parent()->Find("Shadow")->SetLocalPosition({4.8f, 0});
    if (IsOpponent(character)) place("SkillGauge", {0, 135});

    DamageShow->CharaDamageParamInit(*BattleView);
    if (!SupportChara) return;
    place("Support", {});
    SupportChara->SetPosition({0, 140});
}

void BattleCharacterHUD::SetCharacterHUD(CharacterBase& character) {
    HpGauge->SetMaxHealth(character.CharaParam->MaxHealth());
    HpGauge->SetHpGauge(character.CharaParam->Health());
    HpGauge->SetBossType(character.BossType);

    const bool isBoss = character.BossType >= Core::EnemyBossType::ARMY_BOSS;
    Host().SetSizeDelta(isBoss ? DefaultHpGaugeSize * BossHpGaugeFactor : DefaultHpGaugeSize);
    Host().Parent()->Find("Shadow")->SetLocalScale(character.BossType == HugeBoss ? Engine::Vector3{5, 3, 3}
                                                   : isBoss                       ? Engine::Vector3{3, 3, 3}
                                                                                  : Engine::Vector3{1, 1, 1});
    FitToFigure(character);
}

// The layout is made for an adult. Moves the gauges over this figure's head, and the shadow under its feet.
void BattleCharacterHUD::FitToFigure(const CharacterBase& character) {
    constexpr float Above = 14;
    if (!character.Skeleton) return;
    const Engine::Rectangle body = character.Skeleton->Bounds();
    const float foot = character.WorldButtomPos().Y;
    const float head = (body.Top() - foot) / Host().WorldScale().Y;
    const float way = head + Above - Host().Find("HpGauge")->LocalPosition().Y;
    for (const char* part : {"HpGauge/Gauge", "SkillGauge/Gauge", "Support/PlayerName/BackGround",
                             "Support/TimeDown/BackGround"})
        Host().Find(part)->SetAnchoredPosition({0, way});
    // Numbers that start at a giant's head would leave the screen.
    if (character.IsBigBoss())
        for (const char* number : {"Damage", "Recovery"}) {
            const float start = Host().Find(number)->LocalPosition().Y;
            Host().Find(number)->SetLocalPosition({-80, std::min(start, head * 0.4f)});
        }

    // The word for a critical hit appears beside the figure (in front of a giant), above the place to which
    // the numbers jump.
    const Engine::Vector3 start =
        Host().Find("Damage")->LocalPosition() - Host().Find("Critical")->LocalPosition();
    const float aside = character.UnitType == BattleUnitType::Army ? -70 : character.IsBigBoss() ? -100 : 100;
    Host()
        .Find("Critical/AttackCritical")
        ->SetLocalPosition({start.X + aside, start.Y + (character.IsBigBoss() ? 90.0f : 142.0f)});

    const auto shadow = Host().Parent()->Find("Shadow/Picture");
    if (!shadow) return;
    const float wide = shadow->GetComponent<Engine::SpriteRenderer>()->Sprite()->Size().X /
                       Engine::SpriteRenderer::PixelsPerUnit;
    const float scale = body.Width / wide;
    const Engine::Vector3 above = shadow->Parent()->WorldScale();
    shadow->SetLocalScale({scale / above.X, scale / above.Y, 1});
    shadow->SetWorldPosition({body.Centre().X, foot});
}

void BattleCharacterHUD::SetSkillGauge(float fill) {
    if (m_skillFill) m_skillFill->SetFill(fill);
}

void BattleCharacterHUD::PVPEnemySkillRootHiden() {
    Host().Find("SkillGauge")->SetActive(false);
}

void BattleCharacterHUD::SetSorting(int32_t order) {
    Host().GetComponent<Engine::Canvas>()->SetSortingOrder(order);
}

} // namespace Gui::Battle
