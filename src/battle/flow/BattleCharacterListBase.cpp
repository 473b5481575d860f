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

    const bool hasRounds = round >= 0;
    for (const auto& member : hasRounds ? deckModel.GetMainCharacters(round) : deckModel.MainCharacters) {
        AddCharacter(*member, /*hasSmallImage=*/true);
        characterVoiceList.push_back(AssetNumber(*member));
    }
    for (const auto& support : deckModel.SupCharacters) AddCharacter(*support, /*hasSmallImage=*/false);

    if (stageModel.stageBgId != 0) Add(LoadAssetType::MapIcon, std::to_string(stageModel.stageBgId));
    if (PlayManageSingleton::Instance().IsPvp()) {
        for (const auto& opponent : hasRounds ? stageModel.GetPVPEnemyDeck(round) : stageModel.PVPEnemyDeck)
            AddCharacter(*opponent, /*hasSmallImage=*/true);
    } else {
        AddWaveEnemys(stageModel, /*waveNo=*/0); // the next waves are added when they come
    }

    AddAttackEffects();
    AddSounds(stageModel);
    for (const char* effect : CommonEffects) Add(LoadAssetType::CharaEffect, effect);
}

void BattleCharacterListBase::AddAttackEffects() {
    for (const std::string key : AttackEffectKeyList) {
        for (const char* kind : {"_attackNormal", "_attackStrong", "_hitNormal", "_hitStrong"})
            Add(LoadAssetType::CharaEffect, "ef_" + key + kind);
        if (key == "magicfar") Add(LoadAssetType::CharaEffect, "ef_" + key + "_traceNormal"); // the shot
    }
}

void BattleCharacterListBase::AddSounds(const BattleStageDataModel& stageModel) {
    const auto add = [this](const char* soundSet) { Add(LoadAssetType::BattleSound, soundSet); };
    // The tutorial has a single set for everything.
    if (!IsCompleteTutorial()) return add(AssetBundleNameConst::AssetName_Sound_InGame);

    add(AssetBundleNameConst::AssetName_Sound_InGame_Se);
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    if (battle.IsPvp()) return add(AssetBundleNameConst::AssetName_Sound_Bgm_Pvp);
    if (battle.IsRaidBattle()) return add(AssetBundleNameConst::AssetName_Sound_Bgm_Raid);
    add(AssetBundleNameConst::AssetName_Sound_Bgm_NormalBattle);
    if (CheckNeedBossBgmLoad(stageModel)) add(AssetBundleNameConst::AssetName_Sound_Bgm_BossBattle);
}

void BattleCharacterListBase::SetAssetBundleList(const BattleStageDataModel& stageModel,
                                                 const BattleDeckDataModel& deckModel,
                                                 int32_t playerDeckIndex, int32_t enemyDeckIndex) {
    for (const auto& member : deckModel.GetMainCharacters(playerDeckIndex)) {
        AddCharacter(*member, /*hasSmallImage=*/true);
        // The list still has the voices of earlier rounds. Opponents don't speak.
        if (std::ranges::find(characterVoiceList, AssetNumber(*member)) == characterVoiceList.end())
            characterVoiceList.push_back(AssetNumber(*member));
    }
    for (const auto& opponent : stageModel.GetPVPEnemyDeck(enemyDeckIndex))
        AddCharacter(*opponent, /*hasSmallImage=*/true);
}

void BattleCharacterListBase::AddWaveEnemys(const BattleStageDataModel& stageModel, int32_t waveNo) {
    if (static_cast<size_t>(waveNo) >= stageModel.WavesDeck.size()) return;
    for (const auto& enemy : stageModel.WavesDeck[static_cast<size_t>(waveNo)]->Enemies) {
        const bool hasAssets = enemy && enemy->MainMaster && enemy->MainMaster->CharacterAssetname != 0;
        if (!hasAssets) continue;
        const std::string key = std::to_string(enemy->MainMaster->CharacterAssetname);
        const bool isListed = std::ranges::any_of(AssetBundleList, [&](const Asset& asset) {
            return asset->KeyId == key && asset->WaveNo == waveNo;
        });
        if (isListed) continue; // two enemies of a wave may look the same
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
    // Without a display, only the figures are needed: their animations determine when attacks hit.
    if (BattleScreen::IsHeadless() && type != LoadAssetType::CharaModel) return;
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
    // PreloadCharacterAssetBundles() may have started it already.
    if (!m_watchdog.IsRunning()) m_watchdog = PlayView->StartRoutine(WatchDownload());
    if (AssetNowLoadCount == AssetAllLoadCount) return FinishDownload();
    PlayView->StartRoutine(GetBattleModelAssetBundle());
}

// Assets are read in the background. Only a few are requested per frame, so that no frame takes too long.
Engine::Routine BattleCharacterListBase::GetBattleModelAssetBundle() {
    AssetbundleHelper::Instance()->UnloadUnusedAssets();
    co_await Engine::NextFrame();
    constexpr int RequestsPerFrame = 4;
    int requested = 0;
    for (size_t i = 0; i < AssetBundleList.size(); ++i) {
        if (AssetBundleList[i]->isLoaded) continue;
        LoadAsset(AssetBundleList[i]);
        ++requested;
        if (requested % RequestsPerFrame == 0) co_await Engine::NextFrame();
    }
}

Engine::Routine BattleCharacterListBase::WatchDownload() {
    constexpr float TimeOut = 180;
    co_await Engine::Seconds(TimeOut);
    AssetBundleLoadFaled(/*isTimeOut=*/true);
}

// Fills the entry and reports success or failure.
void BattleCharacterListBase::LoadAsset(const Asset& asset) {
    const auto report = [this, view = Engine::Ref(PlayView), asset](LoadAssetStatus status) {
        if (!view) return;
        asset->status = status;
        asset->isLoaded = status == LoadAssetStatus::Success;
        AssetBundleLoadCallBack(asset);
    };
    // Loads the asset from its bundle into the given member of the entry.
    const auto loadInto = [&]<class T>(Engine::Ptr<T> AssetBundleModel::*member) {
        const auto onLoaded = [asset, member, report](Engine::Ptr<T> loaded) {
            (*asset).*member = std::move(loaded);
            report(LoadAssetStatus::Success);
        };
        AssetbundleHelper::Instance()->GetLargeAsset<T>(asset->BundleName, asset->AssetName, onLoaded,
                                                        [report] { report(LoadAssetStatus::Faild); });
    };

    switch (asset->AssetType) {
    case LoadAssetType::CharaModel:
        return loadInto(&AssetBundleModel::MainModel);
    case LoadAssetType::CharaEffect:
        if (!asset->KeyId.starts_with("common_ef_")) return loadInto(&AssetBundleModel::EffectModel);
        // These come with the program, not in a bundle.
        asset->EffectModel = Engine::Resources::Load<Engine::ObjectTemplate>("Battle/Effect/" + asset->KeyId);
        return report(LoadAssetStatus::Success);
    case LoadAssetType::BattleSound:
        return Core::Sound::SoundManager::Instance()->LoadInGameSoundData(
            asset->AssetName, [report] { report(LoadAssetStatus::Success); });
    default: // all others are pictures
        return loadInto(&AssetBundleModel::AssetIcon);
    }
}

void BattleCharacterListBase::AssetBundleLoadCallBack(const Asset& asset) {
    if (AssetAllLoadFailed) return;
    if (asset->status == LoadAssetStatus::Faild) {
        const int32_t retries = asset->LoadCount++;
        if (retries > AssetMaxLoadCount) return AssetBundleLoadFaled(/*isTimeOut=*/false, asset);
        PlayView->StartRoutine(RetryAssetBundle(asset));
    } else if (++AssetNowLoadCount == AssetAllLoadCount) {
        FinishDownload();
    }
}

Engine::Routine BattleCharacterListBase::RetryAssetBundle(Asset asset) {
    constexpr float RetryDelay = 0.5f;
    co_await Engine::Seconds(RetryDelay);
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
            const AssetBundleModel asset(type, AssetKey(*character), AssetBundleModel::WholeBattle);
            const std::string& name = asset.BundleName;
            if (std::ranges::find(names, name) == names.end()) names.push_back(name);
        }
    AssetbundleHelper::Instance()->LoadAssetbundles(
        std::move(names),
        [this, view = Engine::Ref(PlayView), callback = std::move(callback)] {
            if (view && !AssetAllLoadFailed) callback();
        },
        [this, view = Engine::Ref(PlayView)] {
            if (view) AssetBundleLoadFaled(/*isTimeOut=*/false);
        },
        /*interval=*/0);
}

void BattleCharacterListBase::UnloadAssetsBy(const std::vector<std::string>& excludeAssetNames,
                                             std::span<const LoadAssetType> assetTypes) {
    bool isAnyUnloaded = false;
    for (const Asset& asset : AssetBundleList) {
        const bool isOfTypes = std::ranges::find(assetTypes, asset->AssetType) != assetTypes.end();
        const bool isExcluded = std::ranges::find(excludeAssetNames, asset->KeyId) != excludeAssetNames.end();
        if (!isOfTypes || isExcluded) continue;
        asset->isUnloaded = isAnyUnloaded = true;
        asset->AssetIcon = nullptr;
    }
    if (isAnyUnloaded) std::erase_if(AssetBundleList, [](const Asset& asset) { return asset->isUnloaded; });
}

// Loaded assets

BattleCharacterListBase::Asset BattleCharacterListBase::GetResouceFromCache(LoadAssetType assetType,
                                                                            std::string_view keyId) const {
    const bool ignoresKey = assetType == LoadAssetType::MapIcon || assetType == LoadAssetType::BattleSound;
    for (const Asset& asset : AssetBundleList) {
        const bool isWanted = asset->AssetType == assetType && (ignoresKey || asset->KeyId == keyId);
        if (isWanted && asset->isLoaded && !asset->isUnloaded) return asset;
    }
    return {};
}

void BattleCharacterListBase::LoadStageData(BattlePlayView& playView) const {
    if (const Asset background = GetResouceFromCache(LoadAssetType::MapIcon, ""))
        playView.SpriteBackGroud->SetSprite(background->AssetIcon);
}

} // namespace Gui::Battle
