#pragma once

#include "battle/flow/BattleCharacterConst.h"
#include "battle/flow/BattleDeckDataModel.h"

#include <span>
#include <string_view>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}
namespace CoreManager::Enemy {
struct EnemyCharacterModel;
struct EnemyDeckModel;
} // namespace CoreManager::Enemy

namespace Gui::Battle {

class BattlePlayView;
struct BattleStageDataModel;

// Loads the units' assets, creates the units, and adds up their HP.
class BattleCharacterListBase : public BattleCharacterConst {
public:
    using Callback = std::function<void()>;
    using Asset = Engine::Ptr<AssetBundleModel>;
    using WaveEnemies = std::vector<Engine::Ptr<CoreManager::Enemy::EnemyDeckModel>>;

    // Lists the assets to load at the start of a battle. The round is -1 if the battle has no rounds. The
    // next two functions add those for the decks of a later round and for the enemies of a later wave.
    void SetAssetBundleList(const BattleStageDataModel& stageModel, const BattleDeckDataModel& deckModel,
                            BattlePlayView& playView, int32_t round);
    void SetAssetBundleList(const BattleStageDataModel& stageModel, const BattleDeckDataModel& deckModel,
                            int32_t playerDeckIndex, int32_t enemyDeckIndex);
    void AddWaveEnemys(const BattleStageDataModel& stageModel, int32_t waveNo);
    static bool CheckNeedBossBgmLoad(const BattleStageDataModel& stageModel);

    // Loads all listed assets that aren't loaded yet, then calls back once. A failure ends the battle and
    // leads back to the title.
    void BattleAssetBundelDownLoad(Callback callAllBack);
    void AssetBundleLoadFaled(bool isTimeOut, const Asset& bundleModel = {});
    // Loads the characters' bundles in advance, for battles with several decks.
    void PreloadCharacterAssetBundles(const BattleUserCharacters& characters, Callback callback);
    void UnloadAssetsBy(const std::vector<std::string>& excludeAssetNames,
                        std::span<const LoadAssetType> assetTypes);

    // Returns the asset, or null if it isn't loaded. The key is ignored for backgrounds and sounds.
    Asset GetResouceFromCache(LoadAssetType assetType, std::string_view keyId) const;
    void LoadStageData(BattlePlayView& playView) const;

    // Create units, hidden until they walk in. Defined in battle/units/UnitCreation.cpp.
    void InitMainArmies(BattlePlayView& playView, const BattleUserCharacters& characters);
    Engine::Routine InitMainArmiesAsync(BattlePlayView& playView, BattleUserCharacters characters);
    void InitSupArmies(BattlePlayView& playView, const BattleUserCharacters& characters);
    void InitEnemies(BattlePlayView& playView, const WaveEnemies& wavesList);
    void LoadEnemiesReuse(BattlePlayView& playView, const CoreManager::Enemy::EnemyDeckModel& waveEnemys,
                          int32_t nowWave);
    void InitPVPEnemies(BattlePlayView& playView, const BattleUserCharacters& characters);
    Engine::Routine InitPVPEnemiesAsync(BattlePlayView& playView, BattleUserCharacters characters);

    int64_t ArmyTotalHp() const { return TotalHp(MainArmieList); }
    int64_t EnemyTotalHp() const { return TotalHp(NowWaveEnemies()); }

protected:
    using BattleCharacterConst::BattleCharacterConst;

    static int64_t TotalHp(const Units& units);
    static int64_t TotalMaxHp(const Units& units);

    int64_t armyTotalMaxHp = 0;
    int64_t enemyTotalMaxHp = 0; // of the first wave

private:
    static constexpr int32_t AssetMaxLoadCount = 4;

    void Add(LoadAssetType type, const std::string& key, int32_t waveNo = AssetBundleModel::WholeBattle);
    void AddCharacter(const BattleUserCharacterModel& character, bool hasSmallImage);
    void AddAttackEffects();
    void AddSounds(const BattleStageDataModel& stageModel);
    void AddSkillEffect(const CoreManager::Character::CharacterMainMasterModel& character);
    bool IsAddedAsset(LoadAssetType type, std::string_view keyId) const;
    Engine::Routine GetBattleModelAssetBundle();
    Engine::Routine WatchDownload();
    void LoadAsset(const Asset& asset);
    void AssetBundleLoadCallBack(const Asset& asset);
    Engine::Routine RetryAssetBundle(Asset asset);
    void FinishDownload();
    Engine::Routine AssetBundleLoadPopUp();

    template <class Controller>
    Engine::Ptr<Controller> MakeUnit(const CoreManager::Character::CharacterMainMasterModel& master,
                                     std::string name, Node parent) const;
    void InstantiateArmy(BattlePlayView& playView, const Engine::Ptr<BattleUserCharacterModel>& member);
    void InstantiateOpponent(BattlePlayView& playView, const Engine::Ptr<BattleUserCharacterModel>& opponent);
    void InitWaves(size_t count);
    Node CreateWaveParent(size_t wave); // hidden, until that wave begins

    BattlePlayView* PlayView = nullptr;
    std::vector<int32_t> characterVoiceList;
    size_t AssetAllLoadCount = 0, AssetNowLoadCount = 0;
    Callback AssetAllCallback;
    bool AssetAllLoadFailed = false;
    Engine::RoutineHandle m_watchdog; // reports a failure if the download takes too long
};

} // namespace Gui::Battle
