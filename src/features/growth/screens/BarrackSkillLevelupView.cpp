#include "features/growth/screens/BarrackSkillLevelupView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/input/InputDispatcher.h"
#include "engine/particles/Particles.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/item/ItemManager.h"
#include "features/item/records/UserItemModel.h"
#include "features/skill/SkillManager.h"
#include "features/skill/widgets/SpSkillActionWaitTimeGauge.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "texts/SkillMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/HyphenationJpnUtils.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackSkillLevelupView, SlidingPage, FIELD("icon", m_characterIcon),
               FIELD("name", m_skillName), FIELD("description", m_skillDescription),
               FIELD("level", m_skillLevel), FIELD("gauge", m_skillGauge), FIELD("newLevel", m_levelUpEffect),
               FIELD("wait", m_skillActionWaitTimeGauge), FIELD("title", m_scrollViewTitle),
               FIELD("materials", m_materials), FIELD("change", m_upItemChangeButton),
               FIELD("forget", m_dropEquipmentSkill));

namespace Texts = MessageConstants;
using CoreManager::Character::CharacterManager;
using CoreManager::Item::ItemManager;
using Engine::Format;

namespace {

constexpr int32_t SkillExpItems = 420; // base of the item kinds, to which the battle type is added
constexpr int32_t WAITCOUNT = 15;      // experience per 1/45 second

// Describes what the player gets back for forgetting a skill.
std::string RewardText(const char* text, int32_t rarity) {
    const auto reward =
        Core::Library<CoreManager::Skill::SkillManager>()->GetEquipSpSkillBaseValueData(rarity);
    const auto item = reward ? Core::Library<ItemManager>()->GetItemMaster(reward->ItemId) : nullptr;
    if (!item || reward->RemoveRewardCount <= 0) return {};
    return Format(text, item->ItemName, reward->RemoveRewardCount);
}

bool IsTouched() {
    using Engine::InputDispatcher;
    return std::ranges::any_of(
        InputDispatcher::Instance().FrameInputs(),
        [](const InputDispatcher::Input& input) { return input.What == InputDispatcher::Act::Press; });
}

} // namespace

void BarrackSkillLevelupView::OnCreated() {
    Listen(m_dropEquipmentSkill, [this] { OnClickDropSkill(); });
    Listen(m_upItemChangeButton, [this] { OnClickUseItemChange(); });
    m_materials->Chosen.Add(this, [this] { SlideRight(true); });
}

void BarrackSkillLevelupView::OpenSkillLevelupView(const UserCharacter& character,
                                                   const SpecialSkills::Skill& skill, Callback back,
                                                   Callback forgotten) {
    m_selectedUserCharacter = character;
    m_userEquipSkillData = skill;
    m_back = std::move(back);
    m_forgotten = std::move(forgotten);
    Host().SetActive(true);
    BarrackContext::SetHeaderInfo(Texts::CharacterHeader_Skill, [this] {
        EndMotion();
        SlideOut([this] { std::exchange(m_back, {})(); });
    });
    m_characterIcon->SetCharacterInfo(character->MainMaster, BarrackContext::AddUnloadList);
    m_dropEquipmentSkill->SetInteractable(skill->Position > 1);
    SetSelectedSkillInfo();
    m_isUseSkillItem = true;
    ShowMaterials();
    SlideIn();
}

void BarrackSkillLevelupView::SetSelectedSkillInfo() {
    m_skillName->SetText(m_userEquipSkillData->MainMaster->SpecialSkillName);
    m_skillDescription->SetText(
        HyphenationJpnUtils::GetText(m_userEquipSkillData->SpecialSkillText(), *m_skillDescription));
    m_skillActionWaitTimeGauge->SetGauge(m_userEquipSkillData->MainMaster.Get());
    ShowLevelAndGauge(m_userEquipSkillData->Exp);
}

void BarrackSkillLevelupView::ShowLevelAndGauge(int32_t exp) {
    const SpecialSkills::Progress progress = SpecialSkills::ProgressAt(*m_userEquipSkillData, exp);
    m_skillLevel->SetText(Format("Lv {0}/{1}", progress.Level, m_userEquipSkillData->MaxLevel()));
    m_skillGauge->SetFill(progress.Fraction);
}

// Materials

void BarrackSkillLevelupView::ShowMaterials() {
    m_scrollViewTitle->SetText(m_isUseSkillItem ? "同じスキルを重ねる" : "教本で学ぶ");
    if (m_isUseSkillItem)
        m_materials->Show({GetCopies()}, 0);
    else
        m_materials->Show(GetBooks());
}

void BarrackSkillLevelupView::OnClickUseItemChange() {
    EndMotion();
    m_isUseSkillItem = !m_isUseSkillItem;
    ShowMaterials();
    SlideRight(true);
}

MaterialPicker::Material BarrackSkillLevelupView::ToMaterial(int32_t expOfOne, Fortify fortify) {
    const auto skill = m_userEquipSkillData;
    const int32_t most = SpecialSkills::MaxExp(*skill);
    const auto expWith = [skill, most, expOfOne](int32_t amount) {
        return std::min(most, skill->Exp + amount * expOfOne);
    };
    return {.Preview =
                [this, expWith](int32_t amount) {
                    m_motion.Stop();
                    ShowLevelAndGauge(expWith(amount));
                },
            .IsEnough = [expWith, most](int32_t amount) { return expWith(amount) >= most; },
            .Use = [this, fortify = std::move(fortify)](int32_t amount) { Confirm(fortify, amount); }};
}

MaterialPicker::Material BarrackSkillLevelupView::GetCopies() {
    const auto& skill = *m_userEquipSkillData;
    const auto copies = Core::Library<CharacterManager>()->GetFortifySkillEquipSkillItem(skill);
    MaterialPicker::Material material =
        ToMaterial(skill.EquipSkillMaterialExp(), [this](int32_t amount, Callback finished) {
            Core::Library<CharacterManager>()->FortifySkillByEquipSkills(m_selectedUserCharacter->ObjectCd,
                                                                         m_userEquipSkillData->ObjectCd,
                                                                         amount, std::move(finished));
        });
    material.Kind = Core::ItemType::SkillExpUpItem;
    material.ItemId = Core::Library<ItemManager>()->GetEquipSkillIconName(skill.MainMaster->SpecialSkillType);
    material.Count = copies ? copies->Count : 0;
    material.Name = skill.MainMaster->SpecialSkillName;
    material.Text = skill.SpecialSkillText();
    return material;
}

std::vector<MaterialPicker::Material> BarrackSkillLevelupView::GetBooks() {
    const int32_t kind =
        SkillExpItems + static_cast<int32_t>(m_selectedUserCharacter->MainMaster->BattleUnitType);
    auto items = CoreManager::User::Player().UserItems;
    std::erase_if(items, [kind](const auto& item) {
        return !item->MainMaster || static_cast<int32_t>(item->MainMaster->ItemKind) != kind;
    });
    std::ranges::sort(items, {}, [](const auto& item) {
        return std::pair(-static_cast<int32_t>(item->MainMaster->Rarity), item->ItemId);
    });
    std::vector<MaterialPicker::Material> books;
    for (const auto& item : items) {
        const auto& row = *item->MainMaster;
        MaterialPicker::Material& book = books.emplace_back(
            ToMaterial(row.ItemValue, [this, itemId = item->ItemId](int32_t amount, Callback finished) {
                Core::Library<CharacterManager>()->FortifySkill(m_selectedUserCharacter->ObjectCd,
                                                                m_userEquipSkillData->ObjectCd, itemId,
                                                                amount, std::move(finished));
            }));
        book.Kind = row.ItemKind;
        book.ItemId = item->ItemId;
        book.Count = item->Count;
        book.Name = row.ItemName;
        book.Text = row.ItemText;
    }
    return books;
}

void BarrackSkillLevelupView::Confirm(const Fortify& fortify, int32_t amount) {
    AlertPopupManager::Ask(
        Texts::SkillLevelupConfirmMessage,
        {.Then = IfAlive([this, fortify, amount] {
             LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
             fortify(amount,
                     IfAlive([this, before = m_userEquipSkillData->Exp] { UseItemFinished(before); }));
         })});
}

void BarrackSkillLevelupView::UseItemFinished(int32_t expBefore) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    m_userEquipSkillData = SpecialSkills::At(*m_selectedUserCharacter, m_userEquipSkillData->Position);
    SetSelectedSkillInfo();
    if (m_isUseSkillItem)
        ShowMaterials();
    else
        m_materials->UpdateMaterials(GetBooks());
    if (!m_materials->HasChoice()) SlideRight(false); // the last book is used up
    m_motion = StartRoutine(SkillLevelUpMotion(expBefore, m_userEquipSkillData->Exp));
}

void BarrackSkillLevelupView::EndMotion() {
    m_motion.Stop();
    ShowLevelAndGauge(m_userEquipSkillData->Exp);
}

Engine::Routine BarrackSkillLevelupView::SkillLevelUpMotion(int32_t from, int32_t to) {
    for (int32_t exp = from; exp < to && !IsTouched();) {
        const int32_t missing = SpecialSkills::ProgressAt(*m_userEquipSkillData, exp).Missing;
        if (missing <= 0) break;
        const auto risen = static_cast<int32_t>(std::lround(WAITCOUNT * 45 * Engine::Clock::RealStep()));
        const int32_t step = std::min({risen, missing, to - exp});
        ShowLevelAndGauge(exp += step);
        if (step == missing) {
            Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::ChestOpen);
            m_levelUpEffect->Play();
        }
        co_await Engine::NextFrame();
    }
    ShowLevelAndGauge(to);
}

// Forgetting

void BarrackSkillLevelupView::OnClickDropSkill() {
    if (m_motion.IsRunning()) EndMotion();
    AlertPopupManager::Ask(Texts::DropSkillAlertMessage +
                               RewardText(Texts::DropSkillAlertAddMessage, m_userEquipSkillData->Rarity),
                           {.Then = IfAlive([this] { DropSkillStart(); })});
}

void BarrackSkillLevelupView::DropSkillStart() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const std::string name = m_userEquipSkillData->MainMaster->SpecialSkillName;
    const std::string reward = RewardText(Texts::DropSkillResultAddMessage, m_userEquipSkillData->Rarity);
    Core::Library<CharacterManager>()->EquipSkill(
        m_selectedUserCharacter->ObjectCd, m_userEquipSkillData->Position, 0, 0,
        IfAlive([this, name, reward] { DropSkillFinished(name, reward); }));
}

void BarrackSkillLevelupView::DropSkillFinished(const std::string& name, const std::string& reward) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    SlideOut([this] { std::exchange(m_forgotten, {})(); });
    AlertPopupManager::Show(Format(Texts::DropSkillResultMessage, name) + reward,
                            {.Button = Texts::Button_Yes});
}

} // namespace Gui::Barrack
