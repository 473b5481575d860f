#include "tests/battle/hud/HudWorld.h"

#include "Places.h"
#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattleClock.h"
#include "battle/flow/WaveController.h"
#include "battle/hud/AutoModeController.h"
#include "battle/hud/BattleCameraController.h"
#include "battle/hud/BattleUIController.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/EffectStorage.h"
#include "battle/units/SkillCommands.h"
#include "engine/assets/Resources.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/figure/Figure.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/Stage.h"
#include "tests/play/BuiltBundles.h"

namespace Gui::Battle {

namespace {

BattlePlayView& FindView(Play::Player& player, Core::BattleTypeState type) {
    const auto data = Engine::MakePtr<BattleDataModel>();
    data->BattleType = type;
    PlayManageSingleton::Instance().BattleDataModelInfo = data;
    player.WaitForScene("HudStage");
    return *Engine::Stage::Current().FindComponent<BattlePlayView>();
}

template <class T> Engine::Ptr<T> FromBundle(const std::string& name) {
    const auto bundle = Engine::Bundle::Open(Engine::Resources::Folder() / "assetbundles/Android" / name);
    return bundle ? bundle->Load<T>(name) : nullptr;
}

} // namespace

HudWorld::HudWorld(Core::BattleTypeState type, Engine::Window::Format format)
    : Player({.FirstScene = "HudStage",
              .Format = format,
              .Scenes = VELMORA_SOURCE_DIR "/tests/battle/hud/scenes"}),
      View(FindView(Player, type)) {
    View.BattleDataModelInfo = PlayManageSingleton::Instance().BattleDataModelInfo;
    View.BattleField = View.Host().Find("BattleField");
    View.BattleExcpRoot = View.Host().Find("BattleField/Effects/Status");
    View.ArmiesRoot = View.Host().Find("BattleField/MainArmies");
    View.CameraController = View.Host().Find("FieldCamera")->GetComponent<BattleCameraController>();
    View.UiController = View.Host().Find("UICanvas/BattleUI")->GetComponent<BattleUIController>();
    View.BattleStageModel = Engine::MakePtr<BattleStageDataModel>();
    View.BattleStageModel->BattlePlayTime = 125;
    View.Commands = Engine::MakePtr<SkillCommands>(View);
    View.PlayManageView = Engine::MakePtr<BattlePlayManagerView>(View);
    View.WaveCtr = Engine::MakePtr<WaveController>(View);
    View.AutoMode = Engine::MakePtr<AutoModeController>();
    View.Clock = Engine::MakePtr<BattleClock>();
    View.Clock->InitRestTime(View.BattleStageModel->BattlePlayTime);
    View.CharaList =
        Engine::MakePtr<BattleCharacterList>(View.ArmiesRoot, View.ArmiesRoot, View.ArmiesRoot, View.WaveCtr);
    View.CharaList->Enemies.resize(1);
    View.SpriteBackGroud->SetSprite(FromBundle<Engine::Picture>("battle_bg_1"));
    BattlePlayBaseView::BattlePlayStatus = BattleState::InBattle;
    View.UiController->BattleUIInit(View);
    Screen = &BattleScreen::Current();
}

StillUnit& HudWorld::Add(BattleUnitType side, int32_t number, Engine::Vector2 place,
                         Core::EnemyBossType boss) {
    const bool isArmy = side == BattleUnitType::Army;
    BattleCharacterConst::Units& roster =
        isArmy ? View.CharaList->MainArmieList : View.CharaList->Enemies.front();
    const auto unit = Engine::MakePtr<StillUnit>();
    unit->Initialize(View, side, CharaModelType::None);
    unit->posIndex = static_cast<int32_t>(roster.size());
    unit->BossType = boss;

    Engine::SceneObject& self =
        Engine::Resources::Load<Engine::ObjectTemplate>(BattleCharacterConst::MainModelPath)
            ->Make(View.ArmiesRoot);
    unit->Self = self;
    Engine::SceneObject& model = Engine::SceneObject::Make("MainModel", self);
    auto& figure = model.AddComponent<Engine::Figure>();
    figure.SetCharacter(FromBundle<Engine::FigureAsset>("u" + std::to_string(number)));
    figure.Play("idle_battle", true);
    figure.SetFlip(!isArmy && boss == Core::EnemyBossType::NONE);
    unit->Model = model;
    unit->Skeleton = figure;
    unit->Animator = Engine::MakePtr<CharacterAnimator>(figure);
    unit->AnimationState = Engine::MakePtr<CharacterAnimState>(*unit->Animator);
    unit->SkillGauge = Engine::MakePtr<ArmySkillGauge>(*unit);

    BattleMainParameters parameters{.CharaMainModel = Engine::MakePtr<PlainCharacter>(),
                                    .assetName = number,
                                    .hpValue = 1000,
                                    .unitType = static_cast<Core::BattleActionType>(unit->posIndex % 6 + 1),
                                    .attribute = static_cast<Core::AttackAttribute>(unit->posIndex % 5 + 1)};
    unit->CharaParam = Engine::MakePtr<BattleCharacterParam>(std::move(parameters), 1000, *unit);
    const auto load = [&](LoadAssetType kind, const std::string& prefix) {
        const auto asset = Engine::MakePtr<AssetBundleModel>(kind, std::to_string(number), 0);
        asset->AssetIcon = FromBundle<Engine::Picture>(prefix + std::to_string(number));
        asset->isLoaded = true;
        View.CharaList->AssetBundleList.push_back(asset);
    };
    load(LoadAssetType::CharaSmallImage, "character_item_icon_");
    load(LoadAssetType::CharaBigImage, "character_full_");
    load(LoadAssetType::CharaSkillImage, "spname_");
    if (boss != Core::EnemyBossType::NONE) load(LoadAssetType::BossSkillImage, "spname_boss_");

    roster.push_back(unit);
    Units.push_back(unit);
    Screen->InitCharacterHUD(*unit, unit->posIndex);
    Screen->InitCharaHUDPosition(*unit);
    Screen->SetCharacterHUD(*unit);
    self.SetWorldPosition(place);
    return *unit;
}

void HudWorld::AddPlayerCharacters() {
    for (int32_t slot = 0; slot < 5; ++slot)
        Add(BattleUnitType::Army, 101 + slot * 5,
            {-2.0f - static_cast<float>(slot % 3) * 1.4f, 0.9f - static_cast<float>(slot) * 0.55f});
    Screen->InitCommandMemberInfo();
}

} // namespace Gui::Battle
