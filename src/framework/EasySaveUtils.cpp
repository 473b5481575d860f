#include "framework/EasySaveUtils.h"

#include "engine/text/Format.h"
#include "framework/EasySaveKeyConst.h"

namespace Core {
namespace {

using Keys = EasySaveKeyConst;

constexpr std::string_view CacheKeys[] = {Keys::ES_GameSetting,
                                          Keys::ES_PR,
                                          Keys::ES_RaidBossReinforcement,
                                          Keys::ES_DeckId,
                                          Keys::ES_AssetbundleDownloadedList,
                                          Keys::ES_LastMasterVersion,
                                          Keys::ES_FirstInformationViewByDay,
                                          Keys::ES_LandingPlayed,
                                          Keys::ES_HomeShopPurchaseLimitPackClicked,
                                          Keys::ES_ChatSetting,
                                          Keys::ES_ChatIgnoreList,
                                          Keys::ES_PvpTipsPlayed,
                                          Keys::ES_PresentAllRecieveToggle,
                                          Keys::ES_ExpeditionTipsPlayed,
                                          Keys::ES_First_Raid,
                                          Keys::ES_LocalNotification,
                                          Keys::EventBossLastStartMember};

constexpr std::string_view AccountKeys[] = {Keys::ES_GameSetting,
                                            Keys::ES_LastMasterVersion,
                                            Keys::ES_UserDiaplayId,
                                            Keys::ES_LocalNotification,
                                            Keys::ES_PR,
                                            Keys::ES_RaidBossReinforcement,
                                            Keys::ES_DeckId,
                                            Keys::ES_FirstInformationViewByDay,
                                            Keys::ES_LandingPlayed,
                                            Keys::ES_HomeTipsWatched,
                                            Keys::ES_HomeShopPurchaseLimitPackClicked,
                                            Keys::ES_ChatSetting,
                                            Keys::ES_ChatIgnoreList,
                                            Keys::ES_PvpTipsPlayed,
                                            Keys::ES_PvpLastStartMember,
                                            Keys::ES_Pvp_Ranking,
                                            Keys::ES_Pvp_FirstEntryRankConfirm,
                                            Keys::ES_ExpeditionTipsPlayed,
                                            Keys::ES_First_EquipSkillExchange,
                                            Keys::ES_PresentAllRecieveToggle,
                                            Keys::ES_CharacterEvolutionHowTo,
                                            Keys::ES_First_CharaDetail,
                                            Keys::ES_First_CharaDeck,
                                            Keys::ES_First_CharaLvUp,
                                            Keys::ES_First_CharaEvol,
                                            Keys::ES_First_Blacksmith,
                                            Keys::ES_First_BlackDev,
                                            Keys::ES_First_BlackLvUp,
                                            Keys::ES_First_Raid,
                                            Keys::ES_Town_Tips,
                                            Keys::ES_First_VoteTop,
                                            Keys::ES_Advertise_Enabled,
                                            Keys::EventBossLastStartMember,
                                            Keys::Raid_Team_Ranking,
                                            Keys::ES_BattleReport,
                                            Keys::ES_BattlePassTopPlayed};

// Prefixes of keys that end with an id or a code.
constexpr std::string_view AccountKeyStarts[] = {Keys::ES_ExpeditionLastStartMember,
                                                 Keys::ES_DungeonTipsPlayed, Keys::ES_Character_Image};

std::string KeyOf(std::string_view start, Engine::FormatValue idOrCode) {
    return std::string(start).append("_").append(idOrCode.ToString());
}

} // namespace

std::string EasySaveKeyConst::GetExpeditionLastUseMemberKey(int32_t expeditionId) {
    return KeyOf(ES_ExpeditionLastStartMember, expeditionId);
}
std::string EasySaveKeyConst::GetDungeonTipsPlayedKey(int32_t dungeonId) {
    return KeyOf(ES_DungeonTipsPlayed, dungeonId);
}
std::string EasySaveKeyConst::GetCharacterImageKey(std::string_view objectCd) {
    return KeyOf(ES_Character_Image, objectCd);
}

void EasySaveUtils::SaveCharacterImageIndex(std::string_view objectCd, int32_t imageIndex) {
    SaveData(imageIndex, Keys::GetCharacterImageKey(objectCd));
}

int32_t EasySaveUtils::LoadCharacterImageIndex(std::string_view objectCd) {
    return LoadData<int32_t>(Keys::GetCharacterImageKey(objectCd), /*defaultValue=*/-1);
}

void EasySaveUtils::EasySaveClear() {
    Engine::SaveStore::Current().Delete(CacheKeys);
}

void EasySaveUtils::AccountDeleteRequestByEasySaveClear() {
    Engine::SaveStore::Current().Delete(AccountKeys);

    const std::vector<std::string> savedKeys = GetFiles();
    std::vector<std::string_view> keysWithId; // refer to the texts in savedKeys
    for (const std::string_view key : savedKeys)
        for (const std::string_view start : AccountKeyStarts)
            if (key.starts_with(start)) keysWithId.push_back(key);
    Engine::SaveStore::Current().Delete(keysWithId);
}

} // namespace Core
