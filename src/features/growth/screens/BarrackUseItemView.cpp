#include "features/growth/screens/BarrackUseItemView.h"

#include "engine/draw/Label.h"
#include "engine/particles/Particles.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CharacterGains.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackUseItemView, SlidingPage, FIELD("icon", m_characterIcon), FIELD("nickname", m_nickname),
               FIELD("name", m_name), FIELD("limitBreaks", m_Limitup), FIELD("loyalty", m_loyalty),
               FIELD("items", m_items), FIELD("change", m_changeCharacterButton),
               FIELD("moreLoyal", m_loyaltyEffect), FIELD("gains", m_gains));

namespace Texts = MessageConstants;
using CoreManager::Character::CharacterManager;
using CoreManager::Character::UserCharacterModel;
using Engine::Format;

namespace {

// Item kinds: the character's attribute is added to the first, its rarity and attribute to the second.
constexpr auto LoyaltyItems = static_cast<int32_t>(Core::ItemType::FriendlyPointUpItem),
               LimitBreakItems = static_cast<int32_t>(Core::ItemType::ExceedLimitItem);

bool IsLoyaltyItem(const CoreManager::Item::UserItemModel& item) {
    return static_cast<int32_t>(item.MainMaster->ItemKind) / 10 == LoyaltyItems / 10;
}

// The player's own record of the character: replies don't update copies.
BarrackUseItemView::UserCharacter CurrentRecordOf(const UserCharacterModel& character) {
    return Core::Library<CharacterManager>()->GetUserCharacter(character.ObjectCd);
}

// "50", or "12.5" where it isn't whole.
std::string ChanceText(int32_t perMille) {
    const std::string whole = std::to_string(perMille / 10);
    return perMille % 10 == 0 ? whole : whole + "." + std::to_string(perMille % 10);
}

// Each item adds `value` points, up to the character's maximum.
void DescribeLoyalty(MaterialPicker::Material& material, const UserCharacterModel& character, int32_t value) {
    const int32_t missing = character.MaxLoyalty() - character.Loyalty;
    material.Worth = Format("+{0}", value);
    material.Effect = [missing, value](int32_t amount) {
        return Format("忠誠度 +{0}", std::min(missing, amount * value));
    };
    material.WhyNoMore = [missing, value](int32_t amount) {
        return amount * value >= missing ? Texts::CharacterMaxLoyaltyMessage : nullptr;
    };
}

// Each item can break one limit. Only one can be used at a time.
void DescribeLimitBreak(MaterialPicker::Material& material, const UserCharacterModel& character,
                        int32_t perMille) {
    material.Effect = [perMille](int32_t amount) {
        const bool isCertain = perMille >= 1000;
        return isCertain ? Format("限界突破 +{0}", amount)
                         : Format("限界突破 +{0}(成功率{1}%)", amount, ChanceText(perMille));
    };
    const bool isAtMaximum = character.ExceedLimitCount >= character.MaxExceedLimitCount();
    material.WhyNoMore = [isAtMaximum](int32_t amount) -> const char* {
        if (isAtMaximum) return Texts::CharacterNoMoreExceedLimitMessage;
        return amount > 0 ? Texts::CharacterMaxExceedLimitCountMessage : nullptr;
    };
}

} // namespace

void BarrackUseItemView::OnCreated() {
    Listen(m_changeCharacterButton, Core::SeType::Cancel,
           [this] { SlideOut([this] { m_changeCharacter(m_selectedUserCharacter); }); });
    m_items->Chosen.Add(this, [this] { SlideRight(/*isIn=*/true); });
}

void BarrackUseItemView::OpenUseItemView(const UserCharacter& character, Returned returned,
                                         Returned changeCharacter) {
    m_returned = std::move(returned);
    m_changeCharacter = std::move(changeCharacter);
    Host().SetActive(true);
    BarrackContext::SetHeaderInfo(Texts::CharacterHeader_UseItem, [this] {
        SlideOut([this] {
            const Returned returned = std::exchange(m_returned, {});
            returned(m_selectedUserCharacter);
        });
    });
    SetCharacter(character);
    m_items->Show(GetMaterials());
    SlideLeftIn();
}

void BarrackUseItemView::SetCharacter(const UserCharacter& character) {
    m_selectedUserCharacter = character;
    const auto& row = *character->MainMaster;
    m_characterIcon->SetCharacterInfo(character->MainMaster, BarrackContext::AddUnloadList);
    m_nickname->SetText(row.Nickname);
    m_name->SetText(row.CharacterName);
    m_Limitup->SetText(Format("+{0}", character->ExceedLimitCount));
    m_loyalty->SetText(Format("{0}/{1}", character->Loyalty, character->MaxLoyalty()));
}

std::vector<MaterialPicker::Material> BarrackUseItemView::GetMaterials() {
    std::vector<MaterialPicker::Material> materials;
    for (const UserItem& item : GetDedicatedItems()) materials.push_back(ToMaterial(item));
    return materials;
}

std::vector<BarrackUseItemView::UserItem> BarrackUseItemView::GetDedicatedItems() const {
    const auto& row = *m_selectedUserCharacter->MainMaster;
    const int32_t attribute = static_cast<int32_t>(row.Attribute);
    // Loyalty items are meant for one attribute, limit-break items for one attribute and rarity.
    const int32_t loyalty = LoyaltyItems + attribute;
    const int32_t limitBreak = LimitBreakItems + static_cast<int32_t>(row.Rarity) + attribute;
    std::vector<UserItem> items = CoreManager::User::Player().UserItems;
    std::erase_if(items, [&](const UserItem& item) {
        const int32_t kind = item->MainMaster ? static_cast<int32_t>(item->MainMaster->ItemKind) : 0;
        return item->Count < 1 || (kind != loyalty && kind != limitBreak);
    });
    std::ranges::sort(items, {}, [](const UserItem& item) { return item->ItemId; });
    return items;
}

MaterialPicker::Material BarrackUseItemView::ToMaterial(const UserItem& item) {
    const auto& row = *item->MainMaster;
    MaterialPicker::Material material{.Kind = row.ItemKind,
                                      .ItemId = item->ItemId,
                                      .Count = item->Count,
                                      .Name = row.ItemName,
                                      .Text = row.ItemText,
                                      .Use = [this, item](int32_t amount) { Confirm(item, amount); }};
    if (IsLoyaltyItem(*item))
        DescribeLoyalty(material, *m_selectedUserCharacter, row.ItemValue);
    else
        DescribeLimitBreak(material, *m_selectedUserCharacter, /*perMille=*/row.ItemValue);
    return material;
}

void BarrackUseItemView::Confirm(const UserItem& item, int32_t amount) {
    AlertPopupManager::Ask(IsLoyaltyItem(*item) ? Texts::UpLoyaltyMessage : Texts::OverLimitMessage,
                           {.Then = IfAlive([this, item, amount] { NotifyUseItem(item, amount); })});
}

void BarrackUseItemView::NotifyUseItem(const UserItem& item, int32_t amount) {
    m_gains->Remember(); // to show afterwards what the character has gained
    // Makes the home screen update the missions.
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForMissionCheck, true);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const bool isLoyalty = IsLoyaltyItem(*item);
    const int32_t limitBreaksBefore = m_selectedUserCharacter->ExceedLimitCount;
    const auto finished = IfAlive([this, isLoyalty, limitBreaksBefore](int32_t /*newSkills*/) {
        UseItemFinished(isLoyalty, limitBreaksBefore);
    });
    Core::Library<CharacterManager>()->UseItem(m_selectedUserCharacter->ObjectCd, item->ItemId, amount,
                                               finished);
}

void BarrackUseItemView::UseItemFinished(bool isLoyalty, int32_t limitBreaksBefore) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    SetCharacter(CurrentRecordOf(*m_selectedUserCharacter));
    m_items->UpdateMaterials(GetMaterials());
    if (!m_items->HasChoice()) SlideRight(/*isIn=*/false); // the last one is used up
    if (isLoyalty) {
        Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::ChestOpen);
        return m_loyaltyEffect->Play();
    }
    const bool hasSucceeded = m_selectedUserCharacter->ExceedLimitCount > limitBreaksBefore;
    // Shows nothing if the attempt has failed.
    const Callback celebrate = IfAlive([this] {
        m_gains->Play({m_selectedUserCharacter->MasterId}, BarrackContext::AddUnloadList, /*done=*/[] {});
    });
    AlertPopupManager::Show(hasSucceeded ? Texts::OverLimitSuccessMessage : Texts::OverLimitFailureMessage,
                            {.Button = Texts::Button_Confirm, .Then = celebrate});
}

} // namespace Gui::Barrack
