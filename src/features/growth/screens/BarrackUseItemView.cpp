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

constexpr int32_t LoyaltyItems = 430,
                  LimitBreakItems = 800; // bases of item kinds; attribute and rarity are added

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

} // namespace

void BarrackUseItemView::OnCreated() {
    Listen(
        m_changeCharacterButton, [this] { SlideOut([this] { m_changeCharacter(m_selectedUserCharacter); }); },
        Core::SeType::Cancel);
    m_items->Chosen.Add(this, [this] { SlideRight(true); });
}

void BarrackUseItemView::OpenUseItemView(const UserCharacter& character, Returned returned,
                                         Returned changeCharacter) {
    m_returned = std::move(returned);
    m_changeCharacter = std::move(changeCharacter);
    Host().SetActive(true);
    BarrackContext::SetHeaderInfo(Texts::CharacterHeader_UseItem, [this] {
        SlideOut([this] { std::exchange(m_returned, {})(m_selectedUserCharacter); });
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
    const int32_t value = row.ItemValue;
    if (IsLoyaltyItem(*item)) {
        material.Worth = Format("+{0}", value);
        const int32_t missing = m_selectedUserCharacter->MaxLoyalty() - m_selectedUserCharacter->Loyalty;
        material.Effect = [missing, value](int32_t amount) {
            return Format("忠誠度 +{0}", std::min(missing, amount * value));
        };
        material.Limit = [missing, value](int32_t amount) {
            return amount * value >= missing ? Texts::CharacterMaxLoyaltyMessage : nullptr;
        };
    } else {
        material.Effect = [value](int32_t amount) {
            return value >= 1000 ? Format("限界突破 +{0}", amount)
                                 : Format("限界突破 +{0}(成功率{1}%)", amount, ChanceText(value));
        };
        const bool isAtTheLast =
            m_selectedUserCharacter->ExceedLimitCount >= m_selectedUserCharacter->MaxExceedLimitCount();
        material.Limit = [isAtTheLast](int32_t amount) {
            return isAtTheLast  ? Texts::CharacterNoMoreExceedLimitMessage
                   : amount > 0 ? Texts::CharacterMaxExceedLimitCountMessage
                                : nullptr;
        };
    }
    return material;
}

void BarrackUseItemView::Confirm(const UserItem& item, int32_t amount) {
    AlertPopupManager::Ask(IsLoyaltyItem(*item) ? Texts::UpLoyaltyMessage : Texts::OverLimitMessage,
                           {.Then = IfAlive([this, item, amount] { NotifyUseItem(item, amount); })});
}

void BarrackUseItemView::NotifyUseItem(const UserItem& item, int32_t amount) {
    m_gains->Remember();
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForMissionCheck, true);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const Callback finished =
        IfAlive([this, isLoyalty = IsLoyaltyItem(*item), before = m_selectedUserCharacter->ExceedLimitCount] {
            UseItemFinished(isLoyalty, before);
        });
    Core::Library<CharacterManager>()->UseItem(m_selectedUserCharacter->ObjectCd, item->ItemId, amount,
                                               [finished](int32_t) { finished(); });
}

void BarrackUseItemView::UseItemFinished(bool isLoyalty, int32_t limitBreaksBefore) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    SetCharacter(CurrentRecordOf(*m_selectedUserCharacter));
    m_items->UpdateMaterials(GetMaterials());
    if (!m_items->HasChoice()) SlideRight(false);
    if (isLoyalty) {
        Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::ChestOpen);
        return m_loyaltyEffect->Play();
    }
    const bool hasSucceeded = m_selectedUserCharacter->ExceedLimitCount > limitBreaksBefore;
    const Callback celebrate = IfAlive(
        [this] { m_gains->Play({m_selectedUserCharacter->MasterId}, BarrackContext::AddUnloadList, [] {}); });
    AlertPopupManager::Show(hasSucceeded ? Texts::OverLimitSuccessMessage : Texts::OverLimitFailureMessage,
                            {.Button = Texts::Button_Confirm, .Then = celebrate});
}

} // namespace Gui::Barrack
