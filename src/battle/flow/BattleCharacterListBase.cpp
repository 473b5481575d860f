#include "battle/flow/BattleCharacterListBase.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/rules/SkillController.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetbundleHelper.h"
#include "engine/Log.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/figure/FigureAsset.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/text/Format.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "framework/EnumUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/CharacterVoiceManager.h"
#include "framework/sound/SoundManager.h"
#include "network/errors/FailureWindows.h"
#include "player/UserManager.h"
#include "texts/ErrorMessages.h"

namespace Gui::Battle {

namespace {

using CoreManager::Enemy::EnemyCharacterModel;

// The seven styles of attack, each with its own effects.
constexpr std::array AttackEffectKeyList{"hand",  "magic", "magicfar",   "lightsingle",
                                         "heavy", "spear", "lightdouble"};
constexpr std::array CommonEffects{"ef_skill_ex",           "ef_com_special_all",     "ef_com_special_buff",
                                   "ef_com_special_debuff", "ef_com_special_allheal", "common_ef_exception",
                                   "common_ef_move"};
constexpr std::array CharacterAssets{LoadAssetType::CharaModel, LoadAssetType::CharaBigImage,
                                     LoadAssetType::CharaSmallImage, LoadAssetType::CharaSkillImage};

int32_t AssetNumber(const BattleUserCharacterModel& character) {
    return character.CharaModel->MainMaster->CharacterAssetname;
}

std::string AssetKey(const BattleUserCharacterModel& character) {
    return std::to_string(AssetNumber(character));
}

bool IsLargeBoss(const EnemyCharacterModel& enemy) {
    return enemy.EnemyType == Core::EnemyType::ENEMY && enemy.EnemyBossType > Core::EnemyBossType::ARMY_BOSS;
}

bool IsCompleteTutorial() {
    const auto users = Core::Library<CoreManager::User::UserManager>();
    return users && users->IsCompleteTutorial();
}

} // namespace

// Assets to load

void BattleCharacterListBase::SetAssetBundleList(const BattleStageDataModel& stageModel,
                                                 const BattleDeckDataModel& deckModel,
                                                 BattlePlayView& playView, int32_t round) {
    PlayView = &playView;
    AssetBundleList.clear();
    characterVoiceList.clear();

    for (const auto& member : round < 0 ? deckModel.MainCharacters : deckModel.GetMainCharacters(round)) {
        AddCharacter(*member, true);
        characterVoiceList.push_back(AssetNumber(*member));
    }
    for (const auto& support : deckModel.SupCharacters) AddCharacter(*support, false);

    if (stageModel.stageBgId != 0) Add(LoadAssetType::MapIcon, std::to_string(stageModel.stageBgId));
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    const bool needsBossBgm = !battle.IsPvp() && CheckNeedBossBgmLoad(stageModel);
    if (battle.IsPvp()) {
        for (const auto& opponent : round < 0 ? stageModel.PVPEnemyDeck : stageModel.GetPVPEnemyDeck(round))
            AddCharacter(*opponent, true);
    } else {
        AddWaveEnemys(stageModel, 0);
    }

    for (const std::string key : AttackEffectKeyList) {
        for (const char* kind : {"_attackNormal", "_attackStrong", "_hitNormal", "_hitStrong"})
            Add(LoadAssetType::CharaEffect, "ef_" + key + kind);
        if (key == "magicfar") Add(LoadAssetType::CharaEffect, "ef_" + key + "_traceNormal");
    }

    if (!IsCompleteTutorial()) {
        Add(LoadAssetType::BattleSound, AssetBundleNameConst::AssetName_Sound_InGame);
    } else {
        Add(LoadAssetType::BattleSound, AssetBundleNameConst::AssetName_Sound_InGame_Se);
        if (battle.IsPvp())
            Add(LoadAssetType::BattleSound, AssetBundleNameConst::AssetName_Sound_Bgm_Pvp);
        else if (battle.IsRaidBattle())
            Add(LoadAssetType::BattleSound, AssetBundleNameConst::AssetName_Sound_Bgm_Raid);
        else
            Add(LoadAssetType::BattleSound, AssetBundleNameConst::AssetName_Sound_Bgm_NormalBattle);
        if (needsBossBgm && !battle.IsRaidBattle())
            Add(LoadAssetType::BattleSound, AssetBundleNameConst::AssetName_Sound_Bgm_BossBattle);
    }
    for (const char* effect : CommonEffects) Add(LoadAssetType::CharaEffect, effect);
}

void BattleCharacterListBase::SetAssetBundleList(const BattleStageDataModel& stageModel,
                                                 const BattleDeckDataModel& deckModel,
                                                 int32_t playerDeckIndex, int32_t enemyDeckIndex) {
    for (const auto& member : deckModel.GetMainCharacters(playerDeckIndex)) {
        AddCharacter(*member, true);
        if (std::ranges::find(characterVoiceList, AssetNumber(*member)) == characterVoiceList.end())
            characterVoiceList.push_back(AssetNumber(*member));
    }
    for (const auto& opponent : stageModel.GetPVPEnemyDeck(enemyDeckIndex)) AddCharacter(*opponent, true);
}

void BattleCharacterListBase::AddWaveEnemys(const BattleStageDataModel& stageModel, int32_t waveNo) {
    if (static_cast<size_t>(waveNo) >= stageModel.WavesDeck.size()) return;
    for (const auto& enemy : stageModel.WavesDeck[static_cast<size_t>(waveNo)]->Enemies) {
        if (!enemy || !enemy->MainMaster || enemy->MainMaster->CharacterAssetname == 0) continue;
        const std::string key = std::to_string(enemy->MainMaster->CharacterAssetname);
        if (std::ranges::any_of(AssetBundleList, [&](const Asset& asset) {
                return asset->KeyId == key && asset->WaveNo == waveNo;
            }))
            continue;
        for (const LoadAssetType type : CharacterAssets) Add(type, key, waveNo);
        if (enemy->EnemyType == Core::EnemyType::CHARACTER) AddSkillEffect(*enemy->MainMaster);
        if (IsLargeBoss(*enemy)) Add(LoadAssetType::BossSkillImage, key, waveNo);
    }
}

bool BattleCharacterListBase::CheckNeedBossBgmLoad(const BattleStageDataModel& stageModel) {
    return std::ranges::any_of(stageModel.WavesDeck, [](const auto& wave) {
        return std::ranges::any_of(wave->Enemies, [](const auto& enemy) { return IsLargeBoss(*enemy); });
    });
}

void BattleCharacterListBase::Add(LoadAssetType type, const std::string& key, int32_t waveNo) {
    if (BattleScreen::IsHeadless() && type != LoadAssetType::CharaModel) return; // neither seen nor heard
    AssetBundleList.push_back(Engine::MakePtr<AssetBundleModel>(type, key, waveNo));
}

void BattleCharacterListBase::AddCharacter(const BattleUserCharacterModel& character, bool hasSmallImage) {
    const std::string key = AssetKey(character);
    if (IsAddedAsset(LoadAssetType::CharaBigImage, key)) return;
    for (const LoadAssetType type : CharacterAssets)
        if (hasSmallImage || type != LoadAssetType::CharaSmallImage) Add(type, key);
    AddSkillEffect(*character.CharaModel->MainMaster);
}

void BattleCharacterListBase::AddSkillEffect(
    const CoreManager::Character::CharacterMainMasterModel& character) {
    const std::string effect = ArmySkillController::GetOwnEffect(character);
    if (!effect.empty() && !IsAddedAsset(LoadAssetType::CharaEffect, effect))
        Add(LoadAssetType::CharaEffect, effect);
}

bool BattleCharacterListBase::IsAddedAsset(LoadAssetType type, std::string_view keyId) const {
    return std::ranges::any_of(AssetBundleList, [&](const Asset& asset) {
        return asset->AssetType == type && asset->KeyId == keyId;
    });
}

// Loading

void BattleCharacterListBase::BattleAssetBundelDownLoad(Callback callAllBack) {
    AssetAllCallback = std::move(callAllBack);
    AssetAllLoadFailed = false;
    AssetAllLoadCount = AssetBundleList.size();
    AssetNowLoadCount = static_cast<size_t>(
        std::ranges::count_if(AssetBundleList, [](const Asset& asset) { return asset->isLoaded; }));
    if (!m_watchdog.IsRunning()) m_watchdog = PlayView->StartRoutine(WatchDownload());
    if (AssetNowLoadCount == AssetAllLoadCount) return FinishDownload();
    PlayView->StartRoutine(GetBattleModelAssetBundle());
}

// Assets are read in the background. Only a few are requested per frame, so that no frame takes too long.
Engine::Routine BattleCharacterListBase::GetBattleModelAssetBundle() {
    AssetbundleHelper::Instance()->UnloadUnusedAssets();
    co_await Engine::NextFrame();
    constexpr int AtOnce = 4;
    int asked = 0;
    for (size_t i = 0; i < AssetBundleList.size(); ++i) {
        if (AssetBundleList[i]->isLoaded) continue;
        LoadAsset(AssetBundleList[i]);
        if (++asked % AtOnce == 0) co_await Engine::NextFrame();
    }
}

Engine::Routine BattleCharacterListBase::WatchDownload() {
    constexpr float TimeOut = 180;
    co_await Engine::Seconds(TimeOut);
    AssetBundleLoadFaled(true);
}

// Fills the entry and reports success or failure.
void BattleCharacterListBase::LoadAsset(const Asset& asset) {
    const auto report = [this, view = Engine::Ref(PlayView), asset](LoadAssetStatus status) {
        if (!view) return;
        asset->status = status;
        asset->isLoaded = status == LoadAssetStatus::Success;
        AssetBundleLoadCallBack(asset);
    };
    const auto fail = [report] { report(LoadAssetStatus::Faild); };
    const auto receive = [&]<class T>(Engine::Ptr<T> AssetBundleModel::*place) {
        AssetbundleHelper::Instance()->GetLargeAsset<T>(
            asset->BundleName, asset->AssetName,
            [asset, place, report](Engine::Ptr<T> loaded) {
                (*asset).*place = std::move(loaded);
                report(LoadAssetStatus::Success);
            },
            fail);
    };

    switch (asset->AssetType) {
    case LoadAssetType::CharaModel:
        return receive(&AssetBundleModel::MainModel);
    case LoadAssetType::CharaEffect:
        if (!asset->KeyId.starts_with("common_ef_")) return receive(&AssetBundleModel::EffectModel);
        asset->EffectModel = Engine::Resources::Load<Engine::ObjectTemplate>("Battle/Effect/" + asset->KeyId);
        return report(LoadAssetStatus::Success);
    case LoadAssetType::BattleSound:
        return Core::Sound::SoundManager::Instance()->LoadInGameSoundData(
            asset->AssetName, [report] { report(LoadAssetStatus::Success); });
    default:
        return receive(&AssetBundleModel::AssetIcon);
    }
}

void BattleCharacterListBase::AssetBundleLoadCallBack(const Asset& asset) {
    if (AssetAllLoadFailed) return;
    if (asset->status == LoadAssetStatus::Faild) {
        if (asset->LoadCount++ > AssetMaxLoadCount) return AssetBundleLoadFaled(false, asset);
        PlayView->StartRoutine(RetryAssetBundle(asset));
    } else if (++AssetNowLoadCount == AssetAllLoadCount) {
        FinishDownload();
    }
}

Engine::Routine BattleCharacterListBase::RetryAssetBundle(Asset asset) {
    co_await Engine::Seconds(0.5f);
    LoadAsset(asset);
}

void BattleCharacterListBase::FinishDownload() {
    Core::Sound::CharacterVoiceManager::LoadVoices(characterVoiceList, [this, view = Engine::Ref(PlayView)] {
        if (!view || AssetAllLoadFailed) return;
        m_watchdog.Stop();
        const Callback done = std::exchange(AssetAllCallback, {});
        if (done) done();
    });
}

void BattleCharacterListBase::AssetBundleLoadFaled(bool isTimeOut, const Asset& bundleModel) {
    if (AssetAllLoadFailed) return;
    AssetAllLoadFailed = true;
    m_watchdog.Stop();
    PlayView->StartRoutine(AssetBundleLoadPopUp());
    if (!isTimeOut && bundleModel)
        Engine::Log::Error(Engine::Format(" AssetBundle Load Faild type : {0} name : {1}",
                                          Core::EnumUtils::GetName(bundleModel->AssetType),
                                          bundleModel->BundleName));
}

Engine::Routine BattleCharacterListBase::AssetBundleLoadPopUp() {
    co_await Engine::NextFrame();
    Core::Network::FailureWindows::Current().ShowFatal(MessageConstants::ErrMsg_AssetDownloadFailed, "");
    if (const Node camera = PlayView->Host().Find("UICamera")) camera->SetActive(false);
}

void BattleCharacterListBase::PreloadCharacterAssetBundles(const BattleUserCharacters& characters,
                                                           Callback callback) {
    m_watchdog = PlayView->StartRoutine(WatchDownload()); // also covers the download that follows
    std::vector<std::string> names;
    for (const auto& character : characters)
        for (const LoadAssetType type : CharacterAssets) {
            const std::string name = AssetBundleModel(type, AssetKey(*character), -1).BundleName;
            if (std::ranges::find(names, name) == names.end()) names.push_back(name);
        }
    AssetbundleHelper::Instance()->LoadAssetbundles(
        std::move(names),
        [this, view = Engine::Ref(PlayView), callback = std::move(callback)] {
            if (view && !AssetAllLoadFailed) callback();
        },
        [this, view = Engine::Ref(PlayView)] {
            if (view) AssetBundleLoadFaled(false);
        },
        0);
}

void BattleCharacterListBase::UnloadAssetsBy(const std::vector<std::string>& excludeAssetNames,
                                             std::span<const LoadAssetType> assetTypes) {
    bool isAnyUnloaded = false;
    for (const Asset& asset : AssetBundleList) {
        if (std::ranges::find(assetTypes, asset->AssetType) == assetTypes.end() ||
            std::ranges::find(excludeAssetNames, asset->KeyId) != excludeAssetNames.end())
            continue;
        asset->isUnloaded = isAnyUnloaded = true;
        asset->AssetIcon = nullptr;
    }
    if (isAnyUnloaded) std::erase_if(AssetBundleList, [](const Asset& asset) { return asset->isUnloaded; });
}

// Loaded assets

BattleCharacterListBase::Asset BattleCharacterListBase::GetResouceFromCache(LoadAssetType assetType,
                                                                            std::string_view keyId) const {
    const bool isOneOfAKind = assetType == LoadAssetType::MapIcon || assetType == LoadAssetType::BattleSound;
    for (const Asset& asset : AssetBundleList)
        if (asset->AssetType == assetType && (isOneOfAKind || asset->KeyId == keyId) && asset->isLoaded &&
            !asset->isUnloaded)
            return asset;
    return {};
}

void BattleCharacterListBase::LoadStageData(BattlePlayView& playView) const {
    if (const Asset background = GetResouceFromCache(LoadAssetType::MapIcon, ""))
        playView.SpriteBackGroud->SetSprite(background->AssetIcon);
}

} // namespace Gui::Battle
