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
        return "";
    }
}

} // namespace Gui
