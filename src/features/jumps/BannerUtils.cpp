#include "features/jumps/BannerUtils.h"

#include "engine/Log.h"
#include "features/equipment/BlacksmithCategory.h"
#include "features/quest/QuestManager.h"
#include "features/quest/records/QuestRows.h"
#include "features/shop/records/ShopTypes.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"

namespace Gui {

using Core::DataTransferKeys;
using Core::QuestCategory;

namespace {

// Returns the group of events to which the area belongs; 0, which stands for all events, if there is none.
int32_t EventGroupOf(int32_t areaId) {
    const auto quests = Core::Library<CoreManager::Quest::QuestManager>();
    if (!quests) return 0;
    for (const auto& group : quests->GetOpenQuestEventAreaGroups())
        if (std::ranges::count(group->Areas(), areaId)) return group->EventAreaGroupId;
    return 0;
}

} // namespace

MoveScenePoint BannerMoveExtention::GetMoveScenePoint(Core::BannerMoveType moveType) {
    using enum Core::BannerMoveType;
    switch (moveType) {
    case NONE:
        return MoveScenePoint::None;
    case QUEST_TOP:
        return MoveScenePoint::QuestTop;
    case MAIN_QUEST_TOP:
        return MoveScenePoint::MainQuestTop;
    case DAILY_QUEST_TOP:
        return MoveScenePoint::DailyQuestTop;
    case LIMITED_QUEST_TOP:
        return MoveScenePoint::LimitedQuestTop;
    case EVENT_QUEST_TOP:
        return MoveScenePoint::EventQuestTop;
    case FRIEND_TOP:
        return MoveScenePoint::FriendTop;
    case ARENA_TOP:
        return MoveScenePoint::ArenaTop;
    case RAID_TOP:
        return MoveScenePoint::RaidTop;
    case CHARACTER_GROWTH:
        return MoveScenePoint::BarrackCharacterLevelupList;
    case CHARACTER_RANK_UP:
        return MoveScenePoint::BarrackCharacterRankUp;
    case EQUIPMENT_DEVELOP:
        return MoveScenePoint::BlacksmithEquipmentDevelopList;
    case EQUIPMENT_GROWTH:
        return MoveScenePoint::BlacksmithEquipmentLevelupList;
    case GACHA:
    case LIMITED_GACHA:
        return MoveScenePoint::Gacha;
    case EVENT_CAMPAIGN:
        return MoveScenePoint::Campaign;
    case SHOP:
        return MoveScenePoint::Shop;
    case SHOP_PURCHASE:
        return MoveScenePoint::ShopPurchase;
    case SHOP_USE:
        return MoveScenePoint::ShopUse;
    case OTHER:
        return MoveScenePoint::OtherSetting;
    case OPEN_BROWSER:
        return MoveScenePoint::OpenBrowser;
    }
    Engine::Log::Error("[ERROR] Not Implemented Move Type. " +
                       std::to_string(static_cast<int32_t>(moveType)));
    return MoveScenePoint::None;
}

void BannerUtils::SetDataForTransfer(MoveScenePoint moveScenePoint, int32_t moveId) {
    using CoreManager::Equipment::BlacksmithCategory;
    using CoreManager::Shop::ShopCategory;
    Core::DataManager& data = Core::DataManager::Instance();
    switch (moveScenePoint) {
    case MoveScenePoint::MainQuestTop:
        return data.SetData(DataTransferKeys::HomeToQuestViewKey, QuestCategory::Normal);
    case MoveScenePoint::DailyQuestTop:
        return SetTargetQuestId(QuestCategory::Daily, moveId);
    case MoveScenePoint::LimitedQuestTop:
        return SetTargetQuestId(QuestCategory::TimeLimit, moveId);
    case MoveScenePoint::EventQuestTop: // moveId is an area of the event, not a quest
        data.SetData(DataTransferKeys::RegistKeyTargetEventAreaGroupId, EventGroupOf(moveId));
        return SetTargetQuestId(QuestCategory::Event, moveId);
    case MoveScenePoint::BlacksmithEquipmentDevelopList:
        return data.SetData(DataTransferKeys::HomeToBlacksmith, BlacksmithCategory::Develop);
    case MoveScenePoint::BlacksmithEquipmentLevelupList:
        return data.SetData(DataTransferKeys::HomeToBlacksmith, BlacksmithCategory::Levelup);
    case MoveScenePoint::Gacha:
        return data.SetData(DataTransferKeys::HomeToGacha, moveId);
    case MoveScenePoint::ShopPurchase:
        return data.SetData(DataTransferKeys::HomeToShopViewKey, ShopCategory::PurchaseGem);
    case MoveScenePoint::ShopUse:
        return data.SetData(DataTransferKeys::HomeToShopViewKey, ShopCategory::ConsumeGem);
    default:
        Engine::Log::Warning(
            "a banner has no data to pass to " +
            std::string(Engine::EnumNames<MoveScenePoint>.at(static_cast<size_t>(moveScenePoint))));
    }
}

void BannerUtils::SetTargetQuestId(QuestCategory questCategory, int32_t moveId) {
    // For an event, moveId is an area, not a quest.
    const int32_t questId = questCategory == QuestCategory::Event ? 0 : moveId;
    Core::DataManager::Instance().SetData(DataTransferKeys::HomeToQuestViewKey, questCategory);
    Core::DataManager::Instance().SetData(DataTransferKeys::RegistKeyTargetQuestId, questId);
}

} // namespace Gui
