#include "battle/hud/BattleCharacterHUD.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/hud/BattleCameraController.h"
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

// The word for a critical hit appears beside the figure (in front of a giant), above the place to which the
// damage numbers jump.
void PlaceCriticalWord(const Engine::SceneObject& hud, const CharacterBase& character) {
    const bool isGiant = character.IsBigBoss();
    float aside = 100;
    if (character.UnitType == BattleUnitType::Army)
        aside = -70;
    else if (isGiant)
        aside = -100;
    const float above = isGiant ? 90 : 142;
    const Engine::Vector3 numbers = // seen from the word's parent
        hud.Find("Damage")->LocalPosition() - hud.Find("Critical")->LocalPosition();
    hud.Find("Critical/AttackCritical")->SetLocalPosition({numbers.X + aside, numbers.Y + above});
}

// Places a shadow under a figure's feet and makes it as wide as the body.
void FitShadow(Engine::SceneObject& shadow, const Engine::Rectangle& body, float foot) {
    const float pictureWidth = shadow.GetComponent<Engine::SpriteRenderer>()->Sprite()->Size().X /
                               Engine::SpriteRenderer::PixelsPerUnit;
    const float scale = body.Width / pictureWidth;
    const Engine::Vector3 parentScale = shadow.Parent()->WorldScale();
    shadow.SetLocalScale({scale / parentScale.X, scale / parentScale.Y, 1});
    shadow.SetWorldPosition({body.Centre().X, foot});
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
    character.SetPosition({}); // it gets its place when it appears
    Host().SetWorldPosition(character.WorldButtomPos());
    const auto place = [this](const char* name, Engine::Vector3 position) {
        Host().Find(name)->SetLocalPosition(position);
    };
    const bool isHuge = character.BossType == HugeBoss, isBig = character.IsBigBoss();
    // Above the feet.
    const float gaugeHeight = isBig ? 225 : 125, numberHeight = isBig ? 150 : 50, wordHeight = isBig ? 50 : 0;
    place("HpGauge", isHuge ? Engine::Vector3{75, 260} : Engine::Vector3{0, gaugeHeight});
    for (const char* number : {"Damage", "Recovery"}) place(number, {0, numberHeight});
    for (const char* word : {"MissDamage", "Critical", "BarrierProtect"}) place(word, {0, wordHeight});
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
    HpGauge->SetBossType(character.BossType); // only counts from the next change of HP on

    const bool isBoss = character.BossType >= Core::EnemyBossType::ARMY_BOSS;
    Host().SetSizeDelta(isBoss ? DefaultHpGaugeSize * BossHpGaugeFactor : DefaultHpGaugeSize);
    Engine::Vector3 shadowScale{1, 1, 1};
    if (character.BossType == HugeBoss)
        shadowScale = {5, 3, 3};
    else if (isBoss)
        shadowScale = {3, 3, 3};
    Host().Parent()->Find("Shadow")->SetLocalScale(shadowScale);
    FitToFigure(character);
}

// The layout is made for an adult. Moves the gauges over this figure's head, and the shadow under its feet.
void BattleCharacterHUD::FitToFigure(const CharacterBase& character) {
    constexpr float Gap = 14; // between the head and the gauges
    if (!character.Skeleton) return;
    const Engine::Rectangle body = character.Skeleton->Bounds();
    const float foot = character.WorldButtomPos().Y;
    const float head = (body.Top() - foot) / Host().WorldScale().Y;
    const float lift = head + Gap - Host().Find("HpGauge")->LocalPosition().Y;
    for (const char* part : {"HpGauge/Gauge", "SkillGauge/Gauge", "Support/PlayerName/BackGround",
                             "Support/TimeDown/BackGround"})
        Host().Find(part)->SetAnchoredPosition({0, lift});

    // A giant's large numbers would leave the screen if they started at its head, and hide those of others.
    if (character.IsBigBoss())
        for (const char* number : {"Damage", "Recovery"}) {
            constexpr int32_t BehindOtherNumbers = 4;
            const auto numbers = Host().Find(number);
            numbers->SetLocalPosition({-80, std::min(numbers->LocalPosition().Y, head * 0.4f)});
            numbers->GetComponent<Engine::Canvas>()->SetSortingOrder(BehindOtherNumbers);
        }
    PlaceCriticalWord(Host(), character);
    if (const auto shadow = Host().Parent()->Find("Shadow/Picture")) FitShadow(*shadow, body, foot);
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

// Numbers and words of a unit at the edge are moved into view. That has to wait until the end of the frame: a
// skill hits its targets first, and then puts them back to where they were.
void BattleCharacterHUD::OnLateUpdate() {
    if (!BattleView || !BattleView->CameraController) return;
    const BattleCameraController& camera = *BattleView->CameraController;
    DamageShow->MoveNewIntoView(camera);
    CriticalParent->MoveNewIntoView(camera);
    BarrierProtectParent->MoveNewIntoView(camera);
}

} // namespace Gui::Battle
