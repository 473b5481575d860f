#include "features/growth/screens/BarrackSkillLevelupView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/particles/Particles.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/widgets/BarrackCharacterImageHandler.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/item/ItemManager.h"
#include "features/item/records/UserItemModel.h"
#include "features/skill/SkillManager.h"
#include "features/skill/widgets/SpSkillActionWaitTimeGauge.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "texts/SkillMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/HyphenationJpnUtils.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackSkillLevelupView, SlidingPage, FIELD("card", m_characterCard),
               FIELD("name", m_skillName), FIELD("description", m_skillDescription),
               FIELD("level", m_skillLevel), FIELD("gauge", m_skillGauge), FIELD("newLevel", m_levelUpEffect),
               FIELD("wait", m_skillActionWaitTimeGauge), FIELD("materials", m_materials),
               FIELD("forget", m_dropEquipmentSkill));

namespace Texts = MessageConstants;
using CoreManager::Character::CharacterManager;
using CoreManager::Item::ItemManager;
using Engine::Format;

namespace {

constexpr int32_t SkillExpItems = 420; // a kind; those of a battle type are counted from it
constexpr int32_t WAITCOUNT = 15;      // experience a frame

// What the player gets back for a skill that is forgotten.
std::string RewardText(const char* text, int32_t rarity) {
    const auto reward =
        Core::Library<CoreManager::Skill::SkillManager>()->GetEquipSpSkillBaseValueData(rarity);
    const auto item = reward ? Core::Library<ItemManager>()->GetItemMaster(reward->ItemId) : nullptr;
    if (!item || reward->RemoveRewardCount <= 0) return {};
    return Format(text, item->ItemName, reward->RemoveRewardCount);
}

} // namespace

void BarrackSkillLevelupView::OnCreated() {
    Listen(m_dropEquipmentSkill, [this] { OnClickDropSkill(); });
}

void BarrackSkillLevelupView::OpenSkillLevelupView(const UserCharacter& character,
                                                   const SpecialSkills::Skill& skill, Callback back,
                                                   Callback forgotten) {
    m_selectedUserCharacter = character;
    m_userEquipSkillData = skill;
    m_back = std::move(back);
    m_forgotten = std::move(forgotten);
    Host().SetActive(true);
    BarrackContext::SetHeaderInfo(Texts::CharacterHeader_Skill,
                                  [this] { SlideOut([this] { std::exchange(m_back, {})(); }); });
    m_characterCard->SetCharacterInfo(character);
    m_dropEquipmentSkill->Host().SetActive(skill->Position > 1);
    SetSelectedSkillInfo();
    SlideIn();
}

void BarrackSkillLevelupView::SetSelectedSkillInfo() {
    m_skillName->SetText(m_userEquipSkillData->MainMaster->SpecialSkillName);
    m_skillDescription->SetText(
        HyphenationJpnUtils::GetText(m_userEquipSkillData->SpecialSkillText(), *m_skillDescription));
    m_skillActionWaitTimeGauge->SetGauge(m_userEquipSkillData->MainMaster.Get());
    ShowLevelAndGauge(m_userEquipSkillData->Exp);
    m_materials->Show(GetMaterials());
}

void BarrackSkillLevelupView::ShowLevelAndGauge(int32_t exp) {
    const SpecialSkills::Progress progress = SpecialSkills::ProgressAt(*m_userEquipSkillData, exp);
    m_skillLevel->SetText(Format("Lv {0}/{1}", progress.Level, m_userEquipSkillData->MaxLevel()));
    m_skillGauge->SetFill(progress.Share);
}

// Materials

MaterialPicker::Material BarrackSkillLevelupView::ToMaterial(int32_t expOfOne) {
    const auto skill = m_userEquipSkillData;
    const auto expWith = [skill, expOfOne](int32_t amount) {
        return std::min(SpecialSkills::MaxExp(*skill), skill->Exp + amount * expOfOne);
    };
    return {.Effect =
                [skill, expWith](int32_t amount) {
                    return Format("Lv {0} → {1}", skill->Level,
                                  SpecialSkills::ProgressAt(*skill, expWith(amount)).Level);
                },
            .Preview =
                [this, expWith](int32_t amount) {
                    m_motion.Stop();
                    ShowLevelAndGauge(expWith(amount));
                },
            .Limit =
                [skill, expOfOne](int32_t amount) {
                    return skill->Exp + amount * expOfOne >= SpecialSkills::MaxExp(*skill)
                               ? "これ以上レベルは上がりません"
                               : nullptr;
                }};
}

std::vector<MaterialPicker::Material> BarrackSkillLevelupView::GetMaterials() {
    const auto& characters = *Core::Library<CharacterManager>();
    const std::string characterCd = m_selectedUserCharacter->ObjectCd,
                      skillCd = m_userEquipSkillData->ObjectCd;
    std::vector<MaterialPicker::Material> materials;
    if (const auto copies = characters.GetFortifySkillEquipSkillItem(*m_userEquipSkillData)) {
        MaterialPicker::Material material = ToMaterial(m_userEquipSkillData->EquipSkillMaterialExp());
        material.Kind = Core::ItemType::SkillExpUpItem;
        material.ItemId = Core::Library<ItemManager>()->GetEquipSkillIconName(
            static_cast<int32_t>(m_userEquipSkillData->MainMaster->SpecialSkillType));
        material.Count = copies->Count;
        material.Name = copies->MainMaster->SpecialSkillName;
        material.Text = "同じスキルを重ねて鍛えます";
        material.Use = [this, characterCd, skillCd](int32_t amount) {
            Confirm([this, characterCd, skillCd, amount] {
                Core::Library<CharacterManager>()->FortifySkillByEquipSkills(
                    characterCd, skillCd, amount,
                    WhileHere([this, before = m_userEquipSkillData->Exp] { UseItemFinished(before); }));
            });
        };
        materials.push_back(std::move(material));
    }
    const int32_t kind =
        SkillExpItems + static_cast<int32_t>(m_selectedUserCharacter->MainMaster->BattleUnitType);
    auto items = Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserItems;
    std::erase_if(items, [kind](const auto& item) {
        return !item->MainMaster || static_cast<int32_t>(item->MainMaster->ItemKind) != kind;
    });
    std::ranges::sort(items, {}, [](const auto& item) {
        return std::pair(-static_cast<int32_t>(item->MainMaster->Rarity), item->ItemId);
    });
    for (const auto& item : items) {
        MaterialPicker::Material material = ToMaterial(item->MainMaster->ItemValue);
        material.Kind = item->MainMaster->ItemKind;
        material.ItemId = item->ItemId;
        material.Count = item->Count;
        material.Name = item->MainMaster->ItemName;
        material.Text = item->MainMaster->ItemText;
        material.Use = [this, characterCd, skillCd, itemId = item->ItemId](int32_t amount) {
            Confirm([this, characterCd, skillCd, itemId, amount] {
                Core::Library<CharacterManager>()->FortifySkill(
                    characterCd, skillCd, itemId, amount,
                    WhileHere([this, before = m_userEquipSkillData->Exp] { UseItemFinished(before); }));
            });
        };
        materials.push_back(std::move(material));
    }
    return materials;
}

void BarrackSkillLevelupView::Confirm(Callback use) {
    const Callback agreed = WhileHere([use = std::move(use)] {
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
        use();
    });
    AlertPopupManager::Ask(Texts::SkillLevelupConfirmMessage, {.Then = agreed});
}

void BarrackSkillLevelupView::UseItemFinished(int32_t expBefore) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    m_userEquipSkillData = SpecialSkills::At(*m_selectedUserCharacter, m_userEquipSkillData->Position);
    SetSelectedSkillInfo();
    m_motion = StartRoutine(SkillLevelUpMotion(expBefore, m_userEquipSkillData->Exp));
}

Engine::Routine BarrackSkillLevelupView::SkillLevelUpMotion(int32_t from, int32_t to) {
    int32_t level = SpecialSkills::ProgressAt(*m_userEquipSkillData, from).Level;
    // However much there is, nobody waits for it for long.
    const int32_t step = std::max(WAITCOUNT, (to - from) / 90);
    for (int32_t exp = from; exp < to;) {
        exp = std::min(exp + step, to);
        ShowLevelAndGauge(exp);
        const int32_t now = SpecialSkills::ProgressAt(*m_userEquipSkillData, exp).Level;
        if (std::exchange(level, now) < now) {
            Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::ChestOpen);
            m_levelUpEffect->Play();
        }
        co_await Engine::NextFrame();
    }
    ShowLevelAndGauge(to);
}

// Forgetting

void BarrackSkillLevelupView::OnClickDropSkill() {
    AlertPopupManager::Ask(Texts::DropSkillAlertMessage +
                               RewardText(Texts::DropSkillAlertAddMessage, m_userEquipSkillData->Rarity),
                           {.Then = WhileHere([this] { DropSkillStart(); })});
}

void BarrackSkillLevelupView::DropSkillStart() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const std::string name = m_userEquipSkillData->MainMaster->SpecialSkillName;
    const std::string reward = RewardText(Texts::DropSkillResultAddMessage, m_userEquipSkillData->Rarity);
    Core::Library<CharacterManager>()->EquipSkill(
        m_selectedUserCharacter->ObjectCd, m_userEquipSkillData->Position, 0, 0,
        WhileHere([this, name, reward] { DropSkillFinished(name, reward); }));
}

void BarrackSkillLevelupView::DropSkillFinished(const std::string& name, const std::string& reward) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Tell(
        Format(Texts::DropSkillResultMessage, name) + reward,
        {.Button = Texts::Button_Yes,
         .Then = WhileHere([this] { SlideOut([this] { std::exchange(m_forgotten, {})(); }); })});
}

} // namespace Gui::Barrack
