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
#include "texts/ErrorMessages.h"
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

// The gauge rises by this much experience, 45 times a second.
constexpr int32_t WAITCOUNT = 15;
constexpr int32_t ExpPerSecond = WAITCOUNT * 45;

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
    m_materials->Chosen.Add(this, [this] { SlideRight(/*isIn=*/true); });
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
        SlideOut([this] {
            const Callback back = std::exchange(m_back, {});
            back();
        });
    });
    m_characterIcon->SetCharacterInfo(character->MainMaster, BarrackContext::AddUnloadList);
    m_dropEquipmentSkill->SetInteractable(skill->Position > 1); // the first skill can't be forgotten
    SetSelectedSkillInfo();
    m_isUseSkillItem = true; // copies of the skill first, not books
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
        m_materials->Show({GetCopies()}, /*chosen=*/0);
    else
        m_materials->Show(GetBooks());
}

void BarrackSkillLevelupView::OnClickUseItemChange() {
    EndMotion();
    m_isUseSkillItem = !m_isUseSkillItem;
    ShowMaterials();
    SlideRight(/*isIn=*/true);
}

MaterialPicker::Material BarrackSkillLevelupView::ToMaterial(int32_t expOfOne, Fortify fortify) {
    const auto skill = m_userEquipSkillData;
    const int32_t maxExp = SpecialSkills::MaxExp(*skill);
    const auto expAfterUsing = [skill, maxExp, expOfOne](int32_t amount) {
        return std::min(maxExp, skill->Exp + amount * expOfOne);
    };
    const bool isAtLastLevel = skill->Exp >= maxExp;
    return {.Effect = [isAtLastLevel](int32_t) { return isAtLastLevel ? Texts::ErrMsg_OverMaxLevel : ""; },
            .Preview =
                [this, expAfterUsing](int32_t amount) {
                    m_motion.Stop();
                    ShowLevelAndGauge(expAfterUsing(amount));
                },
            .IsEnough = [expAfterUsing, maxExp](int32_t amount) { return expAfterUsing(amount) >= maxExp; },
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
    // The kind and id only select the skill's picture.
    material.Kind = Core::ItemType::SkillExpUpItem;
    material.ItemId = Core::Library<ItemManager>()->GetEquipSkillIconName(skill.MainMaster->SpecialSkillType);
    material.Count = copies ? copies->Count : 0;
    material.Name = skill.MainMaster->SpecialSkillName;
    material.Text = skill.SpecialSkillText();
    return material;
}

std::vector<MaterialPicker::Material> BarrackSkillLevelupView::GetBooks() {
    // Each battle type has its own kind of book.
    const int32_t kind = static_cast<int32_t>(Core::ItemType::SkillExpUpItem) +
                         static_cast<int32_t>(m_selectedUserCharacter->MainMaster->BattleUnitType);
    auto items = CoreManager::User::Player().UserItems;
    std::erase_if(items, [kind](const auto& item) {
        return !item->MainMaster || static_cast<int32_t>(item->MainMaster->ItemKind) != kind;
    });
    // The rarest first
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
    const auto useItems = IfAlive([this, fortify, amount] {
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
        const int32_t expBefore = m_userEquipSkillData->Exp;
        fortify(amount, IfAlive([this, expBefore] { UseItemFinished(expBefore); }));
    });
    AlertPopupManager::Ask(Texts::SkillLevelupConfirmMessage, {.Then = useItems});
}

void BarrackSkillLevelupView::UseItemFinished(int32_t expBefore) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    m_userEquipSkillData = SpecialSkills::At(*m_selectedUserCharacter, m_userEquipSkillData->Position);
    SetSelectedSkillInfo();
    if (m_isUseSkillItem)
        ShowMaterials(); // the skill's copies stay selected, even if none are left
    else
        m_materials->UpdateMaterials(GetBooks());
    if (!m_materials->HasChoice()) SlideRight(/*isIn=*/false); // the last book is used up
    m_motion = StartRoutine(SkillLevelUpMotion(expBefore, m_userEquipSkillData->Exp));
}

void BarrackSkillLevelupView::EndMotion() {
    m_motion.Stop();
    ShowLevelAndGauge(m_userEquipSkillData->Exp);
}

Engine::Routine BarrackSkillLevelupView::SkillLevelUpMotion(int32_t from, int32_t to) {
    int32_t exp = from;
    while (exp < to && !IsTouched()) { // a tap skips the rest
        const int32_t missing = SpecialSkills::ProgressAt(*m_userEquipSkillData, exp).Missing;
        if (missing <= 0) break; // the last level is reached
        const auto frameStep = static_cast<int32_t>(std::lround(ExpPerSecond * Engine::Clock::RealStep()));
        const int32_t step = std::min({frameStep, missing, to - exp});
        exp += step;
        ShowLevelAndGauge(exp);
        const bool hasReachedNextLevel = step == missing;
        if (hasReachedNextLevel) {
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
    // Skill 0 empties the slot.
    Core::Library<CharacterManager>()->EquipSkill(
        m_selectedUserCharacter->ObjectCd, m_userEquipSkillData->Position, /*skillId=*/0, /*rarity=*/0,
        IfAlive([this, name, reward] { DropSkillFinished(name, reward); }));
}

void BarrackSkillLevelupView::DropSkillFinished(const std::string& name, const std::string& reward) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    SlideOut([this] {
        const Callback forgotten = std::exchange(m_forgotten, {});
        forgotten();
    });
    AlertPopupManager::Show(Format(Texts::DropSkillResultMessage, name) + reward,
                            {.Button = Texts::Button_Yes});
}

} // namespace Gui::Barrack
