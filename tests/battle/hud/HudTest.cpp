#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/WaveController.h"
#include "battle/hud/AutoModeController.h"
#include "battle/hud/BattleCameraController.h"
#include "battle/hud/BattleUIController.h"
#include "battle/hud/CommandSelecter.h"
#include "battle/hud/ExcepEffectController.h"
#include "battle/rules/StatusEffectBase.h"
#include "battle/units/SkillCommands.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/Screen.h"
#include "engine/storage/Preferences.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Button.h"
#include "framework/EnumUtils.h"
#include "framework/sound/SoundManager.h"
#include "tests/battle/hud/HudWorld.h"

#include <gtest/gtest.h>

namespace Gui::Battle {

class HudTest : public testing::Test {
protected:
    static bool IsShown(const Engine::Ref<Engine::SceneObject>& from, std::string_view path) {
        const auto found = from->Find(path);
        return found && found->IsActive();
    }
    void TearDown() override {
        for (const std::string& error : World.Player.TakeErrors()) ADD_FAILURE() << error;
    }

    HudWorld World;
    BattleUIController& Ui = *World.View.UiController;
    Engine::Ref<Engine::SceneObject> Root = Ui.Host();
};

TEST_F(HudTest, SettingsAreKeptForTheNextBattle) {
    Engine::Preferences& saved = Engine::Preferences::Current();
    EXPECT_EQ(World.View.AutoMode->Current, AutoType::Manual);
    EXPECT_EQ(saved.GetInteger("BattlePlayAuto", -1), 0);
    EXPECT_EQ(saved.GetInteger("BattleSpeedUp"), 1);
    EXPECT_EQ(saved.GetInteger("BattleSkipOn"), 2);
    EXPECT_TRUE(Ui.SkipIsActive);

    World.AddPlayerCharacters();
    World.Add(BattleUnitType::Enemy, 301, {3, 0});
    World.Player.Tap("Bottom/Buttons/Pause/Button");
    EXPECT_EQ(Engine::Clock::TimeScale(), 0);
    Ui.OnClickSpeed();
    EXPECT_EQ(Engine::Clock::TimeScale(), 0);
    World.Player.Tap("Pause/Menu/Window/Cutins");
    World.Player.Tap("Pause/Menu/Window/Resume");
    EXPECT_EQ(Engine::Clock::TimeScale(), 2);
    EXPECT_FALSE(IsShown(Root, "Pause/Menu"));

    Ui.SkipIsActive = true;
    Ui.InitSavedSettings();
    EXPECT_FALSE(Ui.SkipIsActive);
    EXPECT_EQ(World.View.GameSpeed, BattleSpeedFactor::Fast);
    EXPECT_TRUE(IsShown(Root, "Bottom/Buttons/Speed/On"));
}

TEST_F(HudTest, LeavingAMutedBattleRestoresTheVolumes) {
    Core::Sound::SoundManager& sounds = *Core::Sound::SoundManager::Instance();
    sounds.SetBgmVolume(0.4f);
    sounds.SetVoiceVolume(0.7f);
    Ui.OnClickSound();
    EXPECT_EQ(sounds.BgmVolume(), 0);
    EXPECT_EQ(sounds.VoiceVolume(), 0.7f);
    World.View.Host().Destroy(); // as on a return to the title in mid-battle
    World.Player.Wait(0.1f);
    EXPECT_EQ(sounds.BgmVolume(), 0.4f);
}

TEST_F(HudTest, MenuStaysUsableAfterACancelledOrFailedRetreat) {
    World.AddPlayerCharacters();
    World.Add(BattleUnitType::Enemy, 301, {3, 0});
    World.Player.Tap("Bottom/Buttons/Pause/Button");
    World.Player.Tap("撤退する");
    World.Player.Tap("いいえ");
    World.Player.Wait(0.1f);
    EXPECT_TRUE(Root->Find("Pause/Menu/Window/Retire/On")->IsActiveSelf());
    World.Player.Tap("Pause/Menu/Window/Resume");
    EXPECT_EQ(Engine::Clock::TimeScale(), 1);

    Ui.OnClickRetireOpen();
    World.View.WaveCtr->WaveLoadOver = true;
    Ui.RetireYesAction();
    EXPECT_EQ(BattlePlayBaseView::BattlePlayStatus, BattleState::InBattle);
    EXPECT_TRUE(Root->Find("Pause/Menu/Window/Resume")->GetComponent<Engine::Button>()->IsEnabled());
    EXPECT_TRUE(Root->Find("Pause/Menu/Window/Retire/On")->IsActiveSelf());
}

TEST_F(HudTest, ShowsClockWavesAndSkillCombo) {
    const auto text = [this](const char* path) {
        return Root->Find(path)->GetComponent<Engine::Label>()->Text();
    };
    EXPECT_EQ(text("Top/Value/GameTime"), "02:05");
    struct Case {
        int32_t Wave, Most;
        const char* Banner;
    };
    for (const Case& wave : {Case{2, 2, "Wave2_2"}, {2, 3, "Wave2_3"}, {3, 3, "Wave3_3"}, {4, 5, ""}}) {
        Ui.SetWaveUi(wave.Wave, wave.Most);
        for (const char* banner : {"Wave2_2", "Wave2_3", "Wave3_3"})
            EXPECT_EQ(Root->Find("Banners/Wave")->Find(banner)->IsActiveSelf(),
                      banner == std::string_view(wave.Banner));
    }
    EXPECT_EQ(text("Top/Value/WaveNumber"), "4/5");
    Ui.SetComboUi(3);
    Ui.SetComboUi(6);
    EXPECT_TRUE(IsShown(Root, "Top/Combo/SkillCombo3"));
    EXPECT_FALSE(IsShown(Root, "Top/Combo/SkillCombo2"));
}

TEST_F(HudTest, CardsAreResetForTheSecondTeam) {
    World.AddPlayerCharacters();
    CommandSelecter& cards = *Ui.BattleCommand;
    const auto button = cards.CardTransArrmy[2]->Find("Offset/SkillButton")->GetComponent<Engine::Button>();
    cards.SetMainArmyGraySkillBarUI(2, true);
    cards.SetMainArmyDeathUI(2, true);
    EXPECT_FALSE(button->IsInteractable());
    World.View.CharaList->MainArmieList.clear();
    cards.InitCommandMemberInfo();
    EXPECT_FALSE(cards.CardTransArrmy[2]->IsActiveSelf());
    World.AddPlayerCharacters();
    EXPECT_TRUE(cards.CardTransArrmy[2]->IsActiveSelf());
    EXPECT_TRUE(button->IsInteractable());
    EXPECT_FALSE(cards.CardTransArrmy[2]->Find("Offset/Death")->IsActiveSelf());
    EXPECT_EQ(cards.CardTransArrmy[2]->Find("Offset")->LocalScale().X, 1);
}

TEST_F(HudTest, DamageNumbersAreReused) {
    StillUnit& enemy = World.Add(BattleUnitType::Enemy, 301, {3, 0});
    const auto numbers = enemy.Self->Find("ParamCanvas/Damage");
    const size_t before = numbers->ChildCount();
    for (int hit = 0; hit < 3; ++hit) {
        World.Screen->DisplayDamage(enemy, 100 + hit, AttackAttr::Normal);
        World.Player.Wait(0.3f);
    }
    EXPECT_EQ(numbers->ChildCount(), before + 2);
    World.Player.Wait(1.2f);
    World.View.Commands->BattleSkillComboCount = 2;
    World.Screen->DisplayDamage(enemy, 7, AttackAttr::None);
    World.Player.Wait(0.1f);
    EXPECT_EQ(numbers->ChildCount(), before + 2);
    const auto number = numbers->Find("YellowNormalCounter1");
    EXPECT_TRUE(number->IsActive());
    EXPECT_FLOAT_EQ(number->LocalScale().X, 1.2f);
    EXPECT_GT(number->Find("Number")->LocalPosition().X, 0);
}

TEST_F(HudTest, NumbersAndWordsOfTheLastColumnStayOnTheScreen) {
    const Engine::Camera& eye = *World.View.CameraController->Host().GetComponent<Engine::Camera>();
    for (const BattleUnitType side : {BattleUnitType::Army, BattleUnitType::Enemy}) {
        StillUnit& unit = World.Add(side, 101, {side == BattleUnitType::Army ? -6.5f : 6.5f, 0});
        World.Screen->DisplayDamage(unit, 1138, AttackAttr::Advantage);
        World.Screen->CriticalPlay(unit);
        World.Player.Wait(0.9f);
        const auto number = unit.Self->Find("ParamCanvas/Damage/RedAdvantageCounter1/Number");
        const auto word = unit.Self->Find("ParamCanvas/Critical/AttackCritical/Word");
        const float width = number->GetComponent<Engine::Label>()->PreferredWidth();
        for (const auto& [shown, half] : {std::pair{number, width / 2}, {word, word->Size().X / 2}}) {
            const Engine::Transform toScreen = eye.WorldToScreen() * shown->WorldTransform();
            EXPECT_GE(toScreen.Apply({-half, 0}).X, -1) << shown->Path();
            EXPECT_LE(toScreen.Apply({half, 0}).X, Engine::Screen::Width() + 1) << shown->Path();
        }
    }
}

TEST_F(HudTest, NumbersAndWordsStayBesideAUnitThatASkillPutsBack) {
    StillUnit& unit = World.Add(BattleUnitType::Enemy, 101, {6.5f, 0});
    World.Screen->DisplayDamage(unit, 1138, AttackAttr::Normal);
    World.Screen->CriticalPlay(unit);
    unit.SetPosition({3, 0}); // within the same frame
    World.Player.Wait(0.5f);
    for (const char* shown : {"Damage/YellowNormalCounter1/Number", "Critical/AttackCritical/Word"})
        EXPECT_GT(unit.Self->Find(std::string("ParamCanvas/") + shown)->WorldPosition().X, 3.5f) << shown;
}

TEST_F(HudTest, CameraZoomsMovesShakesAndResets) {
    BattleCameraController& control = *World.View.CameraController;
    const Engine::Camera& eye = *control.Host().GetComponent<Engine::Camera>();
    control.SetZoom(-3, 0.25f);
    World.Player.Wait(0.4f);
    EXPECT_EQ(eye.Size(), 2);
    control.Transition({10, 10}, 0.2f);
    World.Player.Wait(0.3f);
    const Engine::Vector3 place = control.Host().LocalPosition();
    EXPECT_GT(place.X, 3.5f); // the closer the camera, the farther it may move
    control.ActiveShake(true, 0.2f, 2);
    World.Player.Wait(0.3f);
    EXPECT_FALSE(control.Host().LocalPosition() == place);
    control.ActiveShake(true, 0.15f, -1);
    World.Player.Wait(0.3f);
    control.ActiveShake(false, 0.1f, -1);
    EXPECT_EQ(control.Host().LocalPosition(), place);
    control.ResetZoom(0.1f);
    control.ResetTransition(0.1f);
    World.Player.Wait(0.3f);
    EXPECT_EQ(eye.Size(), 4);
    EXPECT_EQ(control.Host().LocalPosition(), (Engine::Vector3{0, 0, -10}));
}

TEST_F(HudTest, NarrowerWindowShowsTheSameWidth) {
    BattleCameraController& control = *World.View.CameraController;
    const Engine::Camera& eye = *control.Host().GetComponent<Engine::Camera>();
    const auto seen = [&eye] { return eye.Size() * Engine::Screen::Width(); };
    const float before = seen();
    control.SetZoom(-1, 0.1f);
    World.Player.Wait(0.2f);
    Engine::Screen::Resize(1000, 750);
    World.Player.Wait(0.1f);
    EXPECT_FLOAT_EQ(seen(), before * 3 / 4);
    control.ResetZoom(0.1f);
    World.Player.Wait(0.2f);
    EXPECT_FLOAT_EQ(seen(), before);
}

TEST_F(HudTest, StatusEffectsTakeTurns) {
    World.AddPlayerCharacters();
    StillUnit& unit = *World.Units[1];
    const auto effects = [&] {
        std::string shown;
        for (Engine::SceneObject* effect : ExcepEffectController::Find(unit)->Host().Children())
            if (effect->IsActiveSelf()) shown += effect->Name() + " ";
        return shown;
    };
    const auto icon = [&](const std::string& name) {
        return IsShown(Ui.BattleCommand->CardTransArrmy[1], "Offset/BackGround/ExcepBuff/" + name + "/Icon");
    };
    World.Screen->StartExcpEffect(unit, "ef_com_buff", "AttackUp", {});
    World.Screen->StartExcpEffect(unit, "ef_com_heal", "", {});
    World.Player.Wait(1);
    EXPECT_EQ(effects(), "ef_com_buff ");
    EXPECT_TRUE(icon("AttackUp"));
    World.Player.Wait(1.5f);
    EXPECT_EQ(effects(), "");
    World.Player.Wait(1);
    EXPECT_EQ(effects(), "ef_com_heal ");
    World.Player.Wait(2);

    World.Screen->StartExcpEffect(unit, "", "Sleep", {});
    World.Screen->StartExcpEffect(unit, "ef_com_heal", "", {});
    for (const char* next : {"AttackUp", "Sleep"}) { // icons take turns, too
        World.Player.Wait(3.3f);
        EXPECT_TRUE(icon(next));
    }
    World.Screen->StopExcdepEffectAndUI(unit, "", "Sleep");

    World.Screen->StartExcpEffect(unit, "ef_se_poison", "Poison", {});
    World.Player.Wait(0.1f);
    EXPECT_EQ(effects(), "ef_se_poison ");
    EXPECT_TRUE(icon("Poison"));
    EXPECT_FALSE(icon("AttackUp"));
    World.Screen->StopExcdepEffectAndUI(unit, "ef_se_poison", "Poison");
    EXPECT_EQ(effects(), "");
    EXPECT_TRUE(icon("AttackUp"));

    // When a unit falls, its effects are reused for another one.
    unit.CharaParam->SetHealth(1000, true);
    World.Screen->StopExcdepEffectAndUI(unit, "ef_com_buff", "AttackUp");
    EXPECT_FALSE(ExcepEffectController::Find(unit));
    EXPECT_FALSE(icon("AttackUp"));
    World.Screen->StartExcpEffect(*World.Units[2], "ef_se_sleep", "Sleep", {});
    EXPECT_EQ(World.View.BattleExcpRoot->ChildCount(), 0u);
}

TEST_F(HudTest, ShieldEffectFollowsItsUnit) {
    World.AddPlayerCharacters();
    StillUnit& unit = *World.Units[1];
    World.Screen->StartExcpEffect(unit, "ef_com_hp_shield", "", {});
    Engine::Tweens::MoveLocal(*unit.Model, {2, 0}, 0.2f);
    World.Player.Wait(0.3f);
    EXPECT_FLOAT_EQ(unit.Model->WorldPosition().X, unit.Position().X + 2);
    EXPECT_EQ(ExcepEffectController::Find(unit)->Host().WorldPosition(), unit.Model->WorldPosition());
}

TEST_F(HudTest, ShieldAndIconStayUntilTheLastBarrierIsBroken) {
    World.AddPlayerCharacters();
    StillUnit& unit = *World.Units[1];
    BattleSkillException& excep = unit.CharaParam->GetExcep();
    const std::pair<BattleSkillType, Core::SkillContentKind> barriers[] = {
        {BattleSkillType::Skill, Core::SkillContentKind::HpBarrierNumber},
        {BattleSkillType::Skill, Core::SkillContentKind::HpBarrierEndurance},
        {BattleSkillType::AwakeningSkill, Core::SkillContentKind::HpBarrierEndurance}};
    for (const auto& [type, kind] : barriers) {
        excep.AddBattleSkilled({.SkillScaleParam = 1, .OnType = type, .SkillType = kind});
        excep.PlayAllSkillEffect(type);
    }
    const auto sign =
        Ui.BattleCommand->CardTransArrmy[1]->Find("Offset/BackGround/ExcepBuff/HpBarrierEndurance/Icon");
    for (size_t left = std::size(barriers); left-- > 0;) {
        const auto barrier = excep.GetHPBarrierList({}).front();
        EXPECT_TRUE(barrier->StatusEffectObj->DamageToBarrier(barrier, 1));
        constexpr float BreakingTime = 4;
        World.Player.Wait(BreakingTime);
        const auto effects = ExcepEffectController::Find(unit); // null without any
        EXPECT_EQ(effects && IsShown(effects->Host(), "ef_com_hp_shield"), left > 0) << left;
        EXPECT_EQ(sign->IsActive(), left > 0) << left;
    }
}

TEST_F(HudTest, SecondTeamDoesNotInheritStatusIcons) {
    World.AddPlayerCharacters();
    const auto sign = Ui.BattleCommand->CardTransArrmy[1]->Find("Offset/BackGround/ExcepBuff/Darkness/Icon");
    World.Screen->StartExcpEffect(*World.Units[1], "ef_se_darkness", "Darkness", {});
    EXPECT_TRUE(sign->IsActive());
    World.Units[1]->Self->Destroy();
    World.Player.Wait(0.1f);
    World.Screen->InitCommandMemberInfo();
    EXPECT_FALSE(sign->IsActive());
}

// Without an effect or an icon, players couldn't see the status.
TEST_F(HudTest, EveryStatusHasAnEffectAndAnIcon) {
    using enum Core::SkillContentKind;
    World.AddPlayerCharacters();
    StillUnit& unit = *World.Units[1];
    World.Screen->StartExcpEffect(unit, "ef_com_heal", "", {});
    const Engine::SceneObject& effects = ExcepEffectController::Find(unit)->Host();
    const Engine::SceneObject& signs =
        *Ui.BattleCommand->CardTransArrmy[1]->Find("Offset/BackGround/ExcepBuff");
    struct Notes : BattleScreen {
        std::string Effect, Sign;
        void StartExcpEffect(CharacterBase&, const std::string& effect, const std::string& icon,
                             Engine::Vector3) override {
            Effect = effect;
            Sign = icon;
        }
    } notes;
    BattleScreen::SetCurrent(notes, World.View);
    const auto look = [&](std::string_view name, const BattleSkilled& entry) {
        SCOPED_TRACE(name);
        const auto effect = StatusEffectBase::Create(entry, unit);
        ASSERT_TRUE(effect);
        effect->StartEffectAndImage(Engine::MakePtr<BattleSkilled>(entry));
        EXPECT_TRUE(effects.Find(notes.Effect)) << "common_ef_exception.yaml lacks " << notes.Effect;
        EXPECT_TRUE(signs.Find(notes.Sign + "/Icon")) << "StatusSigns.yaml lacks " << notes.Sign;
    };
    for (int32_t number = 1; number < 255; ++number) {
        const auto status = static_cast<Core::SkillStatusType>(number);
        const auto buff = static_cast<Core::SkillBuffType>(number);
        const auto kind = static_cast<Core::SkillContentKind>(number);
        if (const auto name = Core::EnumUtils::GetName(status); !name.empty())
            look(name, {.SkillType = ExceptionIn, .SkillExcep = status});
        if (const auto name = Core::EnumUtils::GetName(buff); !name.empty())
            for (const auto upOrDown : {BuffUp, Debuff})
                look(name, {.SkillType = upOrDown, .SkillBuff = buff});
        if (const auto name = Core::EnumUtils::GetName(kind); name.find("Barrier") != name.npos)
            look(name, {.SkillType = kind});
    }
    BattleScreen::SetCurrent(*World.Screen, World.View);
}

TEST(HudLookTest, DrawsAFightAndCutInsWithoutErrors) {
    HudWorld world;
    world.AddPlayerCharacters();
    StillUnit& boss = world.Add(BattleUnitType::Enemy, 315, {3.2f, -1}, Core::EnemyBossType::NORMAL_BOSS7);
    StillUnit& enemy = world.Add(BattleUnitType::Enemy, 301, {1.4f, 0.2f});
    BattleScreen& screen = *world.Screen;
    screen.SetWaveUi(2, 3);
    screen.SetSkillGauge(*world.Units[1], 1);
    screen.SetArmySkillFireOpen(1, true);
    screen.SetSkillGauge(*world.Units[2], 0.6f);
    screen.SetMainArmyDeathUI(3, true);
    world.Player.Wait(0.3f);
    screen.DisplayDamage(boss, 1280, AttackAttr::Advantage);
    screen.CriticalPlay(boss);
    screen.DisplayDamage(enemy, 312, AttackAttr::Normal);
    screen.DisplayAttackMiss(*world.Units[0]);
    screen.UpdateRecoveryValue(*world.Units[2], 240);
    enemy.CharaParam->SetHealth(400, true);
    screen.UpdateHpGauge(enemy, 600);
    screen.StartExcpEffect(*world.Units[1], "ef_com_buff", "AttackUp", {});
    screen.StartExcpEffect(enemy, "ef_se_burn", "Burn", {});
    screen.SetComboUi(3);
    world.Player.Wait(0.3f);
    world.Player.SavePicture("hud_fight");
    screen.PlayArmySkillCutin(*world.Units[0], [] {});
    world.Player.Wait(0.4f);
    world.Player.SavePicture("hud_cutin");
    world.Player.Wait(1);
    screen.PlayBossCutin(315, [] {});
    world.Player.Wait(1.3f);
    world.Player.SavePicture("hud_boss");
    for (const std::string& error : world.Player.TakeErrors()) ADD_FAILURE() << error;
}

} // namespace Gui::Battle
