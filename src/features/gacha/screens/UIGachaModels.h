#pragma once

#include "features/gacha/records/GachaDataModel.h"
#include "features/gacha/records/GachaResultModel.h"
#include "features/gacha/records/UserGachaLimitModel.h"

#include <vector>

namespace Gui::Gacha {

// An entry of the menu: a gacha, or one of its tickets.
struct UIGachaMenuItemModel {
    Engine::Ptr<CoreManager::Gacha::GachaDataModel> GachaData;
    int32_t TicketItemId = 0;                                            // 0: no ticket
    Engine::Ptr<CoreManager::Gacha::UserGachaLimitModel> GachaLimitData; // null for most
    std::string Name;                                                    // of the gacha or the ticket

    bool IsNormalGacha() const { return GachaData->IsPaidWith(Core::ItemType::Gem); }
    bool IsPointGacha() const { return GachaData->IsPaidWith(Core::ItemType::GachaPoint); }
    bool IsTicketGacha() const { return GachaData->IsTicketGacha(); }
    bool IsItemGacha() const { return GachaData->IsPaidWith(Core::ItemType::ExchangeGachaItem); }
    bool IsCmGacha() const { return GachaData->IsCmGacha(); }
    bool IsLimitGacha() const { return static_cast<bool>(GachaLimitData); }

    int32_t Key() const { return IsTicketGacha() ? TicketItemId : GachaData->GachaId; }
};

// The result of a draw, passed on from the menu to the stage and to the cards.
struct UIGachaResultModel {
    using Cards = std::vector<Engine::Ptr<CoreManager::Gacha::GachaResultModel>>;

    int32_t GachaId = 0;
    int32_t ButtonId = 0;
    bool IsPointGacha = false; // drawn for points or medals
    Cards Results;
    Engine::Ptr<CoreManager::Gacha::GachaRewardModel> Reward; // null for most
};

} // namespace Gui::Gacha
