#include "features/gacha/GachaManager.h"

#include "features/advertising/AdRewardUtils.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/gacha/records/GachaDataModel.h"
#include "features/gacha/records/GachaLineupModel.h"
#include "features/gacha/records/GachaResultModel.h"
#include "features/gacha/records/UserGachaLimitModel.h"
#include "features/item/ItemManager.h"
#include "features/present/PresentManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "network/services/ApiCategory.h"

#include <algorithm>

namespace CoreManager::Gacha {

using Core::ItemType;
using Core::JsonUtils;
using Core::Library;
using Engine::Json;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Gacha);

// Links a card or lineup entry that isn't a character to its master row.
template <class Entry> void LinkMasterRow(Entry& entry) {
    if (entry.ItemKind == static_cast<int32_t>(ItemType::Equipment))
        entry.EquipmentMainMaster =
            Library<Equipment::EquipmentManager>()->GetEquipmentMainMaster(entry.ItemId);
    else
        entry.ItemMainMaster = Library<Item::ItemManager>()->GetItemMaster(entry.ItemId);
}

bool IsCharacter(int32_t itemKind) {
    return itemKind == static_cast<int32_t>(ItemType::Character);
}

} // namespace

// Open gachas

void GachaManager::GetGachaList(ListCallback callback) {
    Request(Service, "getList", {},
            [callback = std::move(callback)](const Json& reply) { callback(ReadList(reply)); });
}

// The reply lists all buttons and banners together; here each gacha gets its own.
GachaManager::Gachas GachaManager::ReadList(const Json& reply) {
    Gachas gachas = JsonUtils::ParseJsonObjectToList<GachaDataModel>(reply["gacha"]);
    const auto buttons = JsonUtils::ParseJsonObjectToList<GachaButtonModel>(reply["buttons"]);
    const auto banners = JsonUtils::ParseJsonObjectToList<GachaBannerModel>(reply["banners"]);
    for (const auto& gacha : gachas) {
        std::ranges::copy_if(buttons, std::back_inserter(gacha->Buttons), [&](const auto& button) {
            return button->GachaId == gacha->GachaId && IsOffered(*button);
        });
        std::ranges::stable_sort(gacha->Buttons, {}, [](const auto& button) { return button->ButtonId; });
        for (const auto& button : gacha->Buttons) button->DisplayButtonType = gacha->DisplayButtonType;

        std::ranges::copy_if(banners, std::back_inserter(gacha->Banners),
                             [&](const auto& banner) { return banner->GachaId == gacha->GachaId; });
        std::ranges::stable_sort(gacha->Banners, {}, [](const auto& banner) { return banner->Order; });
    }
    std::erase_if(gachas, [](const auto& gacha) { return !FilterEnableGacha(*gacha); });
    std::ranges::stable_sort(gachas, std::greater(), [](const auto& gacha) { return gacha->Order; });
    return gachas;
}

// Buttons for tickets are offered only if the player has such a ticket.
bool GachaManager::IsOffered(const GachaButtonModel& button) {
    const auto items = Library<Item::ItemManager>();
    return !items->IsGachaTicketKind(button.CostItemId) ||
           items->GetUserItemPossession(button.CostItemId) > 0;
}

bool GachaManager::FilterEnableGacha(const GachaDataModel& model) {
    return !model.Buttons.empty() &&
           (!model.IsCmGacha() || Gui::AdRewardUtils::IsEnableAdReward(Gui::AdRewardType::Gacha));
}

// Lineups

void GachaManager::GetTicketLineup(int32_t gachaId, int32_t buttonId, LineupCallback callback) {
    Request(Service, "getLineup", {{"gachaId", gachaId}, {"buttonId", buttonId}}, MayTryAgain,
            [callback = std::move(callback)](int32_t status, const Json& reply) {
                callback(status, status == Status::Success ? ReadLineup(reply) : nullptr);
            });
}

Engine::Ptr<GachaLineupModel> GachaManager::ReadLineup(const Json& reply) {
    const auto lineup = JsonUtils::ParseJsonObject<GachaLineupModel>(reply);
    lineup->lineupItems = JsonUtils::ParseJsonObjectToList<GachaLineupItemModel>(reply["lineup"]);
    for (const auto& item : lineup->lineupItems) {
        if (IsCharacter(item->ItemKind))
            item->CharacterMainMaster =
                Library<Character::CharacterManager>()->GetCharacterMasterModel(item->ItemId);
        else
            LinkMasterRow(*item);
    }
    return lineup;
}

// The draw

void GachaManager::Play(int32_t gachaId, int32_t buttonId, int32_t count, PlayCallback callback) {
    Request(Service, "play", {{"gachaId", gachaId}, {"buttonId", buttonId}, {"count", count}},
            /*isHandled=*/MayTryAgain,
            [this, callback = std::move(callback)](int32_t status, const Json& reply) {
                if (status != Status::Success) return callback(status, {}, nullptr);
                Cards cards;
                const bool isRead = TryReading([&] { cards = ReadCards(reply); });
                if (!isRead) return; // the request is sent again
                callback(status, cards,
                         reply.Has("reward") ? JsonUtils::ParseJsonObject<GachaRewardModel>(reply["reward"])
                                             : nullptr);
            });
}

GachaManager::Cards GachaManager::ReadCards(const Json& reply) {
    Cards cards = JsonUtils::ParseJsonObjectToList<GachaResultModel>(reply["cards"]);
    if (cards.empty()) throw std::runtime_error("the draw has no cards");
    for (const auto& card : cards) {
        if (IsCharacter(card->ItemKind)) // Request has already added new ones to the player's characters
            card->UserCharacter = Library<Character::CharacterManager>()->GetUserCharacter(card->ObjectCd);
        else
            LinkMasterRow(*card);
    }
    return cards;
}

// Gachas with a personal period

bool GachaManager::IsOpenLimitedGacha(int32_t gachaId) const {
    const bool isForAny = gachaId == 0;
    return std::ranges::any_of(Player().UserGachaLimits, [=](const auto& limit) {
        return isForAny ? Core::IsOpenNow(limit->StartDate, limit->EndDate) : limit->GachaId == gachaId;
    });
}

Engine::Ptr<UserGachaLimitModel> GachaManager::GetUserGachaLimitModel(int32_t gachaId) const {
    const auto& limits = Player().UserGachaLimits;
    const auto found =
        std::ranges::find_if(limits, [gachaId](const auto& limit) { return limit->GachaId == gachaId; });
    return found == limits.end() ? nullptr : *found;
}

} // namespace CoreManager::Gacha
