#include "tests/battle/rules/FightWorld.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/WaveController.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/SkillCommands.h"
#include "engine/ProgramWide.h"
#include "engine/figure/Figure.h"
#include "engine/stage/Stage.h"
#include "features/character/CharacterManager.h"
#include "features/skill/records/ExSkillRows.h"
#include "framework/LibraryManager.h"

namespace Gui::Battle {

namespace {

// An invisible figure. Its animations last one second each; "special" strikes halfway through.
Engine::Ptr<Engine::FigureAsset> MakeFigure() {
    auto data = Engine::MakePtr<Engine::FigureData>();
    data->Bones = {{"root", -1, {}, {1, 1}}};
    data->Animations = {
        {"idle_battle", 1, {}, {}}, {"skill", 1, {}, {}}, {"special", 1, {}, {{0.5f, "hit"}}}};
    return Engine::MakePtr<Engine::FigureAsset>("still", data,
                                                Engine::MakePtr<Engine::Picture>(Engine::Pixels(1, 1)));
}

template <class Manager> Engine::Ptr<Manager> Register() {
    auto manager = Engine::MakePtr<Manager>();
    Core::LibraryManager::Instance().Regist(manager);
    return manager;
}

} // namespace

void StillUnit::Initialize(BattlePlayView& view, BattleUnitType unitType, CharaModelType modelType) {
    PlayView = view;
    UnitType = unitType;
    ModelType = modelType;
    CanAction = true;
}

FightWorld::FightWorld(Core::BattleTypeState type)
    : View(Engine::SceneObject::Make("battle").AddComponent<BattlePlayView>()) {
    const auto master = Engine::MakePtr<CoreManager::Battle::BattleMasterModel>();
    CoreManager::Battle::BattleConfigMasterModel row;
    row.BattleConfigType = static_cast<double>(type);
    row.AttackFactor = row.DefenceFactor = 1;
    row.CriticalAttackDamageMagnification = row.StrongAttackDamageMagnification = 1;
    row.ComboBonusRate.fill(1);
    master->BattleConfigMasters.push_back(row);
    Config = {master, &master->BattleConfigMasters.front()};
    Register<CoreManager::Battle::BattleManager>()->BattleMaster = master;

    Affinities = Engine::MakePtr<CoreManager::Character::CharacterMasterModel>();
    Register<CoreManager::Character::CharacterManager>()->CharacterMaster = Affinities;

    const auto data = Engine::MakePtr<BattleDataModel>();
    data->BattleType = type;
    PlayManageSingleton::Instance().BattleDataModelInfo = data;

    View.BattleDataModelInfo = data;
    View.BattleStageModel = Engine::MakePtr<BattleStageDataModel>();
    View.Commands = Engine::MakePtr<SkillCommands>(View);
    View.PlayManageView = Engine::MakePtr<BattlePlayManagerView>(View);
    View.WaveCtr = Engine::MakePtr<WaveController>(View);
    const BattlePlayBaseView::Node field = View.Host();
    View.CharaList = Engine::MakePtr<BattleCharacterList>(field, field, field, View.WaveCtr);
    View.CharaList->Enemies.resize(1);
    BattlePlayBaseView::BattlePlayStatus = BattleState::InBattle;
    BattlePlayManagerView::BossWave = CharacterBase::ArmySkilling = false;
}

FightWorld::~FightWorld() {
    Engine::EndProgram();
}

StillUnit& FightWorld::Add(BattleUnitType side, BattleMainParameters parameters, float x,
                           CharaModelType model) {
    auto unit = Engine::MakePtr<StillUnit>();
    unit->Initialize(View, side, model);
    Engine::SceneObject& self = Engine::SceneObject::Make("unit", View.Host());
    self.SetWorldPosition({x, 0});
    unit->Self = self;
    auto& figure = self.AddComponent<Engine::Figure>();
    figure.SetCharacter(MakeFigure());
    unit->Animator = Engine::MakePtr<CharacterAnimator>(figure);
    unit->AnimationState = Engine::MakePtr<CharacterAnimState>(*unit->Animator);
    unit->CharaDamage = Engine::MakePtr<BattleCharacterDamage>();
    unit->SkillGauge = Engine::MakePtr<ArmySkillGauge>(*unit);

    if (!parameters.CharaMainModel) parameters.CharaMainModel = Engine::MakePtr<PlainCharacter>();
    auto row = Engine::MakePtr<CoreManager::Character::CharacterMainMasterModel>();
    row->UnitSkeleton = "hand";
    parameters.CharaMainModel->MainMaster = row;
    const int32_t maxHealth = parameters.hpValue;
    unit->CharaParam = Engine::MakePtr<BattleCharacterParam>(std::move(parameters), maxHealth, *unit);
    BattleCharacterConst::Units& units = side == BattleUnitType::Enemy   ? View.CharaList->Enemies.front()
                                         : model == CharaModelType::None ? View.CharaList->MainArmieList
                                                                         : View.CharaList->SupArmieList;
    unit->posIndex = static_cast<int32_t>(units.size());
    units.push_back(unit);
    return *unit;
}

void FightWorld::Wait(float seconds) {
    for (float waited = 0; waited < seconds - 0.01f; waited += 0.1f) Engine::Stage::Current().Step(0.1f);
}

Engine::Ptr<BattleSkillTargetModel> MakeAbility(Core::SkillContentKind kind, float scale, float seconds,
                                                std::vector<Engine::Ref<CharacterBase>> targets,
                                                BattleSkillType type, Core::SkillBuffType buff,
                                                const std::string& statuses) {
    auto ability = Engine::MakePtr<BattleSkillTargetModel>();
    ability->OnType = type;
    ability->SkillType = kind;
    ability->SkillTargetList = std::move(targets);
    const auto fill = [&](CoreManager::Skill::SkillAbilityModel& row) {
        row.ContentsKind = static_cast<int32_t>(kind);
        row.ContentsValue = static_cast<int32_t>(Core::SkillRecoveryValue::CutNum);
        row.ContentsRecovery = static_cast<int32_t>(Core::SkillRecoveryType::AliveHPBack);
        row.ContentsBuff = static_cast<int32_t>(buff);
        row.ContentsStatus = statuses;
    };
    const auto thousandths = [](float value) { return static_cast<int32_t>(std::lround(value * 1000)); };
    if (type == BattleSkillType::Skill || type == BattleSkillType::SpSkill) {
        auto row = Engine::MakePtr<CoreManager::Skill::GrowingSkillAbilityModel>();
        fill(*row);
        row->SkillScaleMin = row->SkillScaleMax = thousandths(scale);
        row->TurnScaleMin = row->TurnScaleMax = thousandths(seconds);
        row->SkillHitMin = row->SkillHitMax = 1000;
        ability->SkillLevel = ability->SkillMaxLevel = 1;
        ability->SkillAbility = row;
    } else {
        auto row = Engine::MakePtr<CoreManager::Skill::ISkillAbilityModel>();
        fill(*row);
        row->SkillScale = thousandths(scale);
        row->SkillHit = 1000;
        ability->ExOrAwakeningSkillAbility = row;
    }
    return ability;
}

} // namespace Gui::Battle
