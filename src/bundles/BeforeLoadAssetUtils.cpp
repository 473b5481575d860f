#include "bundles/BeforeLoadAssetUtils.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "bundles/AssetbundleHelper.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/gacha/records/GachaResultModel.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "features/quest/records/QuestRows.h"
#include "framework/LibraryManager.h"
#include "framework/ListUtils.h"
#include "framework/WithTimeout.h"
#include "records/MasterRows.h"

namespace Gui {

using CoreManager::LoginBonus::LoginBonusManager;
using CoreManager::LoginBonus::LoginBonusMasterModel;
using Names = AssetBundleNameConst;

namespace {

std::string IconBundleOf(const CoreManager::LoginBonus::LoginBonusRewardMasterModel& reward) {
    const auto kind = static_cast<Core::ItemType>(reward.LoginItemKind);
    if (kind != Core::ItemType::Character) return AssetBundleUtils::NamesOf(kind, reward.LoginItemId).Bundle;
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    return Engine::Format(Names::AssetName_CharacterItemIcon,
                          characters->GetCharacterAssetName(reward.LoginItemId));
}

} // namespace

void BeforeLoadAssetUtils::LoadCharaIconFromLoginBonusModels(const LoginBonuses& models,
                                                             const Callback& callback) {
    const auto master = Core::Library<LoginBonusManager>()->LoginBonusMaster;
    std::vector<std::string> names;
    for (const auto& model : models) {
        const auto rewards =
            Core::AllRows(master, &LoginBonusMasterModel::LoginBonusRewardMasters,
                          [&](const auto& row) { return row.LoginBonusId == model->LoginBonusId; });
        for (const auto& reward : rewards) names.push_back(IconBundleOf(*reward));
    }
    LoadBundles(std::move(names), callback);
}

void BeforeLoadAssetUtils::LoadCharaCardFromGachaResultModels(const GachaResults& exceedLimitUnitData,
                                                              const Callback& callback) {
    std::vector<int32_t> cards;
    for (const auto& result : exceedLimitUnitData) {
        const auto& cardsByAwakening = result->UserCharacter->MainMaster->CharacterResources;
        cards.push_back(cardsByAwakening[0]);
    }
    Load(Names::AssetName_CharacterCard, cards, callback);
}

void BeforeLoadAssetUtils::LoadLandMarkAssetBundleFromQuestDataModels(
    const Quests& totalNormalQuestDataInArea, const Callback& callback) {
    std::vector<int32_t> pointTypes;
    for (const auto& quest : totalNormalQuestDataInArea) pointTypes.push_back(quest.PointType);
    LoadLandMarkAssetBundleFromQuestDataModels(pointTypes, callback);
}

void BeforeLoadAssetUtils::LoadLandMarkAssetBundleFromQuestDataModels(const std::vector<int32_t>& pointTypes,
                                                                      const Callback& callback) {
    Load(Names::AssetName_QuestLandMark, pointTypes, callback);
}

void BeforeLoadAssetUtils::Load(const char* nameFormat, const std::vector<int32_t>& numbers,
                                const Callback& callback) {
    std::vector<std::string> names;
    for (const int32_t number : numbers) names.push_back(Engine::Format(nameFormat, number));
    LoadBundles(std::move(names), callback);
}

void BeforeLoadAssetUtils::LoadBundles(std::vector<std::string> names, const Callback& callback) {
    Core::ListUtils::RemoveDuplicate(names);
    const Engine::Ref<AssetbundleHelper> bundles = AssetbundleHelper::Instance();
    const Callback goOn = Core::WithTimeout(bundles, callback);
    bundles->LoadAssetbundles(names, /*success=*/goOn, /*error=*/goOn, /*interval=*/0.5f);
}

} // namespace Gui
