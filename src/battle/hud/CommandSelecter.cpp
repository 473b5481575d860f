#include "battle/hud/CommandSelecter.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/hud/MemberCardHandler.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/SkillCommands.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/ComponentUtils.h"
#include "framework/EventSystemUtils.h"

namespace Gui::Battle {

using Core::ComponentUtils;
using Engine::Image;

namespace {

constexpr char ConstMemberCards[] = "Bottom/Cards";
constexpr char ConstMemCardParent[] = "Offset/Card";
constexpr char ConstCardOffset[] = "Offset";
constexpr char ConstCharaCardBg[] = "Offset/BackGround";
constexpr char ConstSkillButton[] = "Offset/SkillButton";
constexpr char ConstCharaMainImage[] = "Offset/BackGround/Mask/MainImage";
constexpr char ConstCharaSkillName[] = "Offset/BackGround/SkillName";
constexpr char ConstCharaSigns[] = "Offset/BackGround/ExcepBuff";
constexpr char ConstCardGauges[] = "Offset/BackGround/Gauges";
constexpr char ConstSkillImage[] = "Offset/BackGround/Gauges/SkillGauge/Skill";
// A card has both a "SkillGauge" and a "SkillGuage".
constexpr char ConstCardSkillEff[] = "Offset/BackGround/Gauges/SkillGuage/Skill_eff";
constexpr char ConstExSkillGuage[] = "Offset/BackGround/Gauges/ExSkillGuage";
constexpr char ConstCardDeath[] = "Offset/Death";
constexpr char ConstCardType[] = "Offset/Type";

constexpr char ConstHudSkillChara[] = "Hud/ArmySkill/Chara";
constexpr char ConstHudSkillName[] = "Hud/ArmySkill/Name";
constexpr char ConstHudBossCutIn[] = "Hud/Boss/Boss";
constexpr char ConstHudBossName[] = "Hud/Boss/Name_image";
constexpr char ConstHudBossEffect[] = "Hud/Boss/Name_eff";
constexpr char ConstHudBossSkillChara[] = "Hud/BossSkill/Chara";
constexpr char ConstHudBossSkillName[] = "Hud/BossSkill/Name";
constexpr char ConstHudSkillMask[] = "SkillCanvas/SkillMask"; // beside the HUD's canvas

constexpr int32_t MaxExSkillLevel = 3; // the card has a mark for each level

void SetGrey(Engine::Ref<Engine::SceneObject> picture, bool isGrey) {
    if (const auto image = ComponentUtils::SafeGetComponent<Image>(picture))
        image->SetMaterial(isGrey ? Engine::Material::Greyscale : Engine::Material::Plain);
}

void SetSprite(Engine::Ref<Engine::SceneObject> picture, const std::string& name) {
    picture->GetComponent<Image>()->SetSprite(Engine::Resources::Load<Engine::Picture>(name));
}

void SetPlaying(Engine::Ref<Engine::SceneObject> node, bool isOn) {
    node->GetComponent<Engine::Animator>()->Play(isOn ? "Play" : "Stop");
}

} // namespace

COMPONENT_TYPE(CommandSelecter, Engine::Component, CHILD_PATH(ConstMemberCards),
               CHILD_PATH(ConstHudSkillChara), CHILD_PATH(ConstHudSkillName), CHILD_PATH(ConstHudBossCutIn),
               CHILD_PATH(ConstHudBossName), CHILD_PATH(ConstHudBossEffect),
               CHILD_PATH(ConstHudBossSkillChara), CHILD_PATH(ConstHudBossSkillName));

void CommandSelecter::InitCommandSelecter(BattlePlayView& view, Engine::SceneObject& battleUi) {
    BattleView = view;
    BattleUi = battleUi;
    const Node MemberCards = battleUi.Find(ConstMemberCards);
    for (int32_t slot = 0; slot < Slots; ++slot) {
        const auto index = static_cast<size_t>(slot);
        const Node card = MemberCards->Find(ConstMemCardParent + std::to_string(slot + 1));
        CardTransArrmy[index] = card;
        SkillButtonArmy[index] = card->Find(ConstSkillButton)->GetComponent<Engine::Button>();
        SkillGuageMainAmount[index] = card->Find(ConstSkillImage)->GetComponent<Image>();
        ExSkillGuageTrans[index] = card->Find(ConstExSkillGuage);
        SetPlaying(card->Find(ConstCardOffset), false);
        UiEventExtensions::AddListenerCheckEventSystem(SkillButtonArmy[index]->Clicked, this, [this, slot] {
            BattleView->Commands->SkillOnclickCheck(slot);
        });
    }
}

void CommandSelecter::InitCommandMemberInfo() {
    SetSkillMaskShow(false);
    for (int32_t slot = 0; slot < Slots; ++slot) {
        SetMainArmyGraySkillBarUI(slot, /*isGrayScale=*/false);
        SkillGuageMainAmount[static_cast<size_t>(slot)]->SetFill(0);
        CardTransArrmy[static_cast<size_t>(slot)]->SetActive(false);
    }
    for (const CharacterRef& unit : BattleView->CharaList->GetMainAliveArmies()) ShowMember(*unit);
}

void CommandSelecter::ShowMember(const CharacterBase& unit) {
    const BattleMainParameters& values = unit.CharaParam->BattleParameters;
    const auto index = static_cast<size_t>(unit.posIndex);
    const Node card = CardTransArrmy.at(index);
    card->SetActive(true);
    SetSprite(card->Find(ConstCharaCardBg),
              "Battle/Character_frame/chara_frame_" + std::to_string(static_cast<int32_t>(values.attribute)));
    SetSprite(card->Find(ConstCardType),
              "CharacterBattleType/n_" + std::to_string(static_cast<int32_t>(values.unitType)));
    SetPicture(card->Find(ConstCharaMainImage), LoadAssetType::CharaSmallImage, values.assetName);
    card->Find(ConstCharaSkillName)->GetComponent<Engine::Label>()->SetText("");
    // Hides the status icons of the card's previous owner, as nothing else would.
    for (const Engine::SceneObject* sign : card->Find(ConstCharaSigns)->Children())
        ComponentUtils::SetActiveTransform(sign->Find("Icon"), false);
    SetMainArmyDeathUI(unit.posIndex, /*isDead=*/false);
    for (int32_t level = 1; level <= MaxExSkillLevel; ++level)
        ComponentUtils::SetActiveTransform(ExSkillGuageTrans[index]->Find("Ex" + std::to_string(level)),
                                           level <= values.CharaMainModel->ExSkillLevel());
    SetArmySkillFireOpen(unit.posIndex, /*skillFire=*/false);
}

void CommandSelecter::SetArmySkillFireOpen(int32_t slot, bool skillFire) {
    const Node card = CardTransArrmy.at(static_cast<size_t>(slot));
    SetPlaying(card->Find(ConstCardOffset), skillFire);
    MemberCardHandler& handler = *card->GetComponent<MemberCardHandler>();
    skillFire ? handler.ChoiceMember() : handler.ResetChoiceMemeber();
}

void CommandSelecter::SetArmySkillUIName(int32_t slot, const std::string& name, BattleSkillType type) {
    const auto index = static_cast<size_t>(slot);
    CardTransArrmy.at(index)->Find(ConstCharaSkillName)->GetComponent<Engine::Label>()->SetText(name);
    if (type == BattleSkillType::ExSkill) SetPlaying(ExSkillGuageTrans[index], !name.empty());
}

void CommandSelecter::SetMainArmyDeathUI(int32_t slot, bool isDead) {
    const auto index = static_cast<size_t>(slot);
    const Node card = CardTransArrmy.at(index);
    ComponentUtils::SetActiveTransform(card->Find(ConstCardDeath), isDead);
    ComponentUtils::SetActiveTransform(card->Find(ConstCardGauges), !isDead);
    SetGrey(card->Find(ConstCharaMainImage), isDead);
    SetGrey(card->Find(ConstCharaCardBg), isDead);
    for (Engine::SceneObject* mark : ExSkillGuageTrans[index]->Children()) SetGrey(mark, isDead);
}

void CommandSelecter::SetMainArmyGraySkillBarUI(int32_t slot, bool isGrayScale) {
    const auto index = static_cast<size_t>(slot);
    const Node card = CardTransArrmy.at(index);
    const bool canUseSkill = !isGrayScale;
    if (SkillButtonArmy[index]->IsInteractable() == canUseSkill) return;
    ComponentUtils::SetActiveTransform(card->Find(ConstCardSkillEff), canUseSkill);
    SetGrey(card->Find(ConstSkillImage), isGrayScale);
    SetArmySkillFireOpen(slot, canUseSkill);
    SkillButtonArmy[index]->SetInteractable(canUseSkill);
}

void CommandSelecter::SetSkillMaskShow(bool isShow) {
    const Node mask = BattleUi->Parent()->Parent()->Find(ConstHudSkillMask);
    if (!mask) return;
    const Engine::Ref<Image> image = mask->GetComponent<Image>();
    mSkillMaskTween.Kill(); // an older fade would hide it again
    if (isShow) {
        image->SetAlpha(1);
        mask->SetActive(true);
        return;
    }
    constexpr float FadeSeconds = 1;
    mSkillMaskTween =
        image->FadeTo(0, FadeSeconds).SetEase(Engine::Ease::Linear).OnComplete(mask, [mask, image] {
            mask->SetActive(false);
            image->SetAlpha(1);
        });
}

// Cut-ins

void CommandSelecter::SetPicture(Node node, LoadAssetType type, int32_t assetName) const {
    const auto asset = BattleView->CharaList->GetResouceFromCache(type, std::to_string(assetName));
    const Engine::Ref<Image> image = node->GetComponent<Image>();
    image->SetSprite(asset ? asset->AssetIcon : nullptr);
    image->SetEnabled(static_cast<bool>(image->Sprite())); // without a picture it would be a white area
}

void CommandSelecter::SetSkillCutinCharacter(int32_t assetName) {
    SetPicture(BattleUi->Find(ConstHudSkillChara), LoadAssetType::CharaBigImage, assetName);
    SetPicture(BattleUi->Find(ConstHudSkillName), LoadAssetType::CharaSkillImage, assetName);
}

void CommandSelecter::SetBossCutinCharacter(int32_t assetName) {
    SetPicture(BattleUi->Find(ConstHudBossCutIn), LoadAssetType::CharaBigImage, assetName);
    SetPicture(BattleUi->Find(ConstHudBossName), LoadAssetType::BossSkillImage, assetName);
    SetPicture(BattleUi->Find(ConstHudBossEffect), LoadAssetType::BossSkillImage, assetName);
}

void CommandSelecter::SetBossSkillCutinCharacter(int32_t assetName) {
    SetPicture(BattleUi->Find(ConstHudBossSkillChara), LoadAssetType::CharaBigImage, assetName);
    SetPicture(BattleUi->Find(ConstHudBossSkillName), LoadAssetType::CharaSkillImage, assetName);
}

} // namespace Gui::Battle
