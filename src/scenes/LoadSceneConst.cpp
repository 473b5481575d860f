#include "scenes/LoadSceneConst.h"

namespace Gui {

std::string LoadSceneConst::GetSceneNameBy(MoveScenePoint point) {
    using Point = MoveScenePoint;
    switch (point) {
    case Point::QuestTop:
    case Point::MainQuestTop:
    case Point::DailyQuestTop:
    case Point::LimitedQuestTop:
    case Point::EventQuestTop:
    case Point::Quest:
        return QUEST;
    case Point::FriendTop:
        return FRIEND;
    case Point::RaidTop:
        return RAID_TOP;
    case Point::BarrackTop:
    case Point::BarrackCharacterList:
    case Point::BarrackEquipmentList:
    case Point::BarrackDetail:
    case Point::BarrackDeck:
    case Point::BarrackCharacterLevelupList:
    case Point::BarrackCharacterRankUp:
    case Point::BarrackDeckSetting:
        return BARRACK;
    case Point::BlacksmithTop:
    case Point::BlacksmithEquipmentDevelopList:
    case Point::BlacksmithEquipmentLevelupList:
        return BLACKSMITH;
    case Point::Home:
        return HOME;
    case Point::Gacha:
        return GACHA;
    case Point::Shop:
    case Point::ShopPurchase:
    case Point::ShopUse:
        return SHOP;
    case Point::Campaign:
        return CAMPAIGN;
    case Point::OtherSetting:
        return OTHERSETTING;
    case Point::Mission:
        return MISSION;
    case Point::Present:
        return PRESENT;
    case Point::Pvp:
        return PVP;
    case Point::Dungeon:
        return DUNGEON;
    case Point::Expedition:
        return EXPEDITION;
    default:
        return ""; // no banner or mission loads a scene for it
    }
}

std::string LoadSceneConst::SceneOf(MoveScenePoint point) {
    using Point = MoveScenePoint;
    // First the points for which no banner or mission loads a scene.
    switch (point) {
    case Point::QuestDeckSelect:
        return QUEST;
    case Point::FriendTown:
        return FRIENDTOWN;
    case Point::ArenaTop:
        return ARENA_ENTRANCE;
    case Point::BarrackMultiDeckSetting:
    case Point::BarrackBossEventDeckSetting:
        return BARRACK;
    case Point::GachaResult:
        return GACHA_RESULT;
    case Point::RaidBattlePreparation:
    case Point::Raid:
        return RAID_TOP;
    case Point::LoginBonus:
        return LOGIN_BONUS;
    case Point::LoginBonusBoard:
        return LOGIN_BONUS_BOARD;
    case Point::LoadInformation:
        return LOAD_INFORMATION;
    case Point::CampaignLoginBonus:
        return CAMPAIGN_LOGIN_BONUS;
    case Point::Vote:
        return VOTE;
    case Point::Exchange:
        return EXCHANGE;
    case Point::RaidGroup:
        return RAID_GROUP;
    case Point::BattlePass:
        return BATTLE_PASS;
    default:
        return GetSceneNameBy(point);
    }
}

} // namespace Gui
