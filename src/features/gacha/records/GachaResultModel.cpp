#include "features/gacha/records/GachaResultModel.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/item/records/ItemMasterModel.h"

namespace CoreManager::Gacha {

RECORD(GachaRewardModel, FIELD("itemId", ItemId), FIELD("itemKind", ItemKind), FIELD("itemCount", Count));

RECORD(GachaResultModel, FIELD("itemKind", ItemKind), FIELD("itemId", ItemId), FIELD("amount", Amount),
       FIELD("objectCd", ObjectCd), FIELD("status", Status), FIELD("exceedLimitCount", ExceedLimitCount),
       FIELD("beforeExSkillLevel", BeforeExSkillLevel), FIELD("afterExSkillLevel", AfterExSkillLevel));

Core::Rarity GachaResultModel::Rarity() const {
    if (UserCharacter) return UserCharacter->MainMaster->Rarity;
    if (EquipmentMainMaster) return static_cast<Core::Rarity>(EquipmentMainMaster->EquipmentRarity);
    return ItemMainMaster ? ItemMainMaster->Rarity : Core::Rarity::NON;
}

Engine::Ptr<GachaResultModel>
GachaUtils::CreateGachaResultData(const Engine::Ptr<Character::UserCharacterModel>& item,
                                  int32_t beforeExSkillLv, GachaResultStatus status) {
    const auto card = Engine::MakePtr<GachaResultModel>();
    card->UserCharacter = item;
    card->ItemId = item->MasterId;
    card->ObjectCd = item->ObjectCd;
    card->ExceedLimitCount = item->ExceedLimitCount;
    card->BeforeExSkillLevel = beforeExSkillLv;
    card->AfterExSkillLevel = item->ExSkillLevel();
    card->Status = status;
    return card;
}

} // namespace CoreManager::Gacha
