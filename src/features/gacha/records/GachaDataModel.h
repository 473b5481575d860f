#pragma once

#include "engine/data/Field.h"
#include "framework/WeekType.h"
#include "records/ItemType.h"

namespace CoreManager::Gacha {

enum class GachaCategory : int32_t { RARE = 1, LIMITED = 2, OTHER = 3 };
enum class GachaType : int32_t { NORMAL = 1, STEP = 2 };
enum class GachaButtonType : int32_t { Normal = 1, Daily = 2, Limited = 3 };
enum class GachaDiscountType : int32_t { UNKNOWN = 0, FIRST = 1, DAILY = 2, STEP_COUNT = 11, STEP_LOOP = 12 };

// A draw button: how many cards, and at what price.
struct GachaButtonModel {
    int32_t GachaId{};
    int32_t ButtonId{};
    int32_t Step{}; // of a step-up gacha, from 1; otherwise 0
    int32_t DrawCount{};
    int32_t CostItemKind{};
    int32_t CostItemId{};
    int32_t CostItemCount{};
    GachaDiscountType DiscountType{};
    int32_t DiscountCostItemCount{};
    std::string DiscountText;
    int32_t ButtonType{}; // a GachaButtonType
    int32_t Enable{};
    int32_t PlayCount{};                   // how often the player has pressed it
    int32_t ButtonPresentCountCondition{}; // there is a bonus every so many draws; 0: never

    int32_t DisplayButtonType{}; // copied from its gacha

    int32_t Cost() const { return std::min(CostItemCount, DiscountCostItemCount); }
    bool IsDiscountCost() const { return DiscountCostItemCount < CostItemCount; }
    bool IsEnable() const { return Enable == 1; }
    bool IsStepUpGachaDisplay() const { return Step >= 1 && DisplayButtonType == 0; }
    bool IsTicketGacha() const { return CostItemKind == static_cast<int32_t>(Core::ItemType::GachaTicket); }
    bool IsButtonPresentCountCondition() const { return ButtonPresentCountCondition > 0; }

    static const Engine::RecordType Type;
};

// A picture on a gacha's page, and the characters featured in it.
struct GachaBannerModel {
    int32_t GachaId{};
    int32_t Order{};
    GachaCategory Category{};
    std::string BannerText;
    std::string Banner;       // the bundle
    std::string CharacterIds; // "105,118"

    std::vector<int32_t> Characters() const; // anything but numbers is skipped

    static const Engine::RecordType Type;
};

// A gacha that is open.
struct GachaDataModel {
    using GachaButtons = std::vector<Engine::Ptr<GachaButtonModel>>;
    using GachaBanners = std::vector<Engine::Ptr<GachaBannerModel>>;

    GachaButtons Buttons; // only those offered to this player
    GachaBanners Banners;

    int32_t GachaId{};
    std::string GachaName;
    std::string GachaText;
    ::CoreManager::Gacha::GachaType GachaType{};
    int32_t DisplayButtonType{}; // 0: step-up buttons show their step
    int32_t Order{};             // highest first
    int32_t CostItemKind{};      // a Core::ItemType
    int32_t GachaCount{};        // how often it can be used; 0: no limit
    int32_t LineupButtonIndex{};
    Core::WeekType WeekType{};
    int32_t ConditionType{};
    std::string FromDate, ToDate;
    std::string GachaBanner; // bundle of its menu picture

    bool IsFreePlay() const { return Buttons.size() == 1 && Buttons.front()->Cost() == 0; }
    bool IsDetailButtonVisible() const { return LineupButtonIndex == 1; }
    bool IsRegisterMinutes() const { return ConditionType == 2; }
    bool IsLimitedGacha() const { return GachaCount > 0; }
    bool IsTicketGacha() const { return IsPaidWith(Core::ItemType::GachaTicket); }
    bool IsCmGacha() const { return IsPaidWith(Core::ItemType::Advertise); }
    bool IsPaidWith(Core::ItemType kind) const { return CostItemKind == static_cast<int32_t>(kind); }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Gacha
