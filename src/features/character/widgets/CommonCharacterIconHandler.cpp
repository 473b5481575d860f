#include "features/character/widgets/CommonCharacterIconHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "features/character/AwakeningMaterials.h"
#include "features/character/records/CharacterConstants.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "records/Rarity.h"

namespace Gui {

COMPONENT_TYPE(CommonCharacterIconHandler, Core::BaseBehaviour, FIELD("button", m_charTapEvent),
               FIELD("picture", m_characterImage), FIELD("content", m_characterInfoCG), FIELD("base", m_base),
               FIELD("frame", m_frame), FIELD("attribute", m_attribute), FIELD("battleType", m_battleType),
               FIELD("stars", m_starImages), FIELD("selected", m_selectMask),
               FIELD("deckMember", m_deckMemberMask), FIELD("deckMemberYellow", m_deckMemberMaskY),
               FIELD("materialShortage", m_materialShortageMask), FIELD("tapUnselect", m_tapUnselectMask),
               FIELD("tapOrganize", m_tapOgnizeMask), FIELD("choose", m_chooseMask),
               FIELD("lock", m_lockMask), FIELD("leader", m_leaderMask),
               FIELD("expedition", m_expeditionDeckMember), FIELD("defeated", m_defeatMemberMask),
               FIELD("pointBoost", m_ptBoostMask), FIELD("questBoost", m_questBoostMask),
               FIELD("fieldEffect", m_battleFieldEffectMask), OPTIONAL_FIELD("hp", m_hpGauge),
               OPTIONAL_FIELD("skill", m_skillGauge), FIELD("commonBoost", m_commonBoostMask),
               OPTIONAL_FIELD("amount", m_amount));

using Core::ItemType;
using Core::Rarity;
using Engine::Format;
using Names = AssetBundleNameConst;
using Paths = ImageResourcesPathConstants;

namespace {

using Picture = Engine::Ptr<Engine::Picture>;

constexpr Engine::Colour White{1, 1, 1, 1}, Grey{0.5f, 0.5f, 0.5f, 1};
constexpr float PictureFadeTime = 0.3f;

Picture Builtin(const std::string& path) {
    return Engine::Resources::Load<Engine::Picture>(path);
}

// Simpler tiles lack some of these images.
void Show(const Engine::Ref<Engine::Image>& image, const Picture& picture) {
    if (!image) return;
    image->SetEnabled(static_cast<bool>(picture));
    image->SetSprite(picture);
    image->SetColour(White);
}

void Show(const Engine::Ref<Engine::SceneObject>& mark, bool isShown) {
    if (mark) mark->SetActive(isShown);
}

const char* BackgroundPath(Rarity rarity) {
    switch (rarity) {
    case Rarity::R6:
        return Paths::CharacterIconBackground_R6_Path;
    case Rarity::R5:
    case Rarity::R4:
        return Paths::CharacterIconBackground_R45_Path;
    default:
        return Paths::CharacterIconBackground_R123_Path;
    }
}

} // namespace

void CommonCharacterIconHandler::SetCharacterInfo(const Character& character,
                                                  const UnloadListAction& addUnloadList, Callback tapAction,
                                                  bool shotageMask, Callback callback) {
    if (tapAction) SetTapAction(std::move(tapAction));
    CharacterMainMaster = character;
    const std::string asset = Format(Names::AssetName_CharacterItemIcon, character->CharacterAssetname);
    LoadPicture(/*bundle=*/asset, asset, addUnloadList, std::move(callback));
    const int32_t attribute = character->Attribute;
    const bool hasAttributeIcon = attribute >= 1 && attribute <= 5;
    Show(m_attribute,
         hasAttributeIcon ? Builtin(Format(Paths::CharacterAttributeIcon_N_Path, attribute)) : nullptr);
    Show(m_battleType, Builtin(Format(Paths::CharacterBattleTypeIcon_N_Path, character->BattleUnitType)));
    SetRarity(character->Rarity);
    SetIconBaseImage(character->Rarity);
    SetFrameImage(character->Rarity);
    ActiveCurrentObject(true);
    SetMaskClear(false); // the boost marks, too
    if (shotageMask) SetMaskMaterialShortage();
}

void CommonCharacterIconHandler::SetCharacterInfoAwaking(const Character& character,
                                                         const AwakeningGroup& group,
                                                         const UnloadListAction& addUnloadList,
                                                         Callback tapAction) {
    m_awakingGroupMasterModel = group;
    SetCharacterInfo(character, addUnloadList, std::move(tapAction), /*shotageMask=*/true);
}

void CommonCharacterIconHandler::SetEquipmentInfo(
    const CoreManager::Equipment::EquipmentMainMasterModel& equipment, const UnloadListAction& addUnloadList,
    Callback tapAction, Callback callback) {
    ShowEquipmentOrItem(Names::BundleName_Equipment,
                        Format(Names::AssetName_Equipment, equipment.EquipmentId), addUnloadList,
                        std::move(tapAction), std::move(callback));
}

void CommonCharacterIconHandler::SetItemInfo(const CoreManager::Item::ItemMainMasterModel& item,
                                             const UnloadListAction& addUnloadList, Callback tapAction,
                                             Callback callback) {
    ShowEquipmentOrItem(Names::BundleName_Item, Format(Names::AssetName_Item, item.ItemId), addUnloadList,
                        std::move(tapAction), std::move(callback));
}

void CommonCharacterIconHandler::ShowEquipmentOrItem(const std::string& bundle, const std::string& asset,
                                                     const UnloadListAction& addUnloadList,
                                                     Callback tapAction, Callback callback) {
    if (tapAction) SetTapAction(std::move(tapAction));
    ClearAttributeIcon();
    ClearBattleType();
    ClearRarity();
    ClearBaseImage();
    ClearFrameImage();
    SetMaskClear(false); // the boost marks, too
    LoadPicture(bundle, asset, addUnloadList, std::move(callback));
    ActiveCurrentObject(true);
}

void CommonCharacterIconHandler::LoadPicture(const std::string& bundle, const std::string& asset,
                                             const UnloadListAction& addUnloadList, Callback callback) {
    m_picture.ShowFrom(
        bundle, asset, addUnloadList,
        [this](const Picture& picture) {
            Show(m_characterImage, picture);
            m_fade.Kill();
            m_characterInfoCG->SetAlpha(0);
            if (picture) m_fade = m_characterInfoCG->FadeTo(1, PictureFadeTime).SetEase(Engine::Ease::Linear);
        },
        std::move(callback));
}

void CommonCharacterIconHandler::SetBlankFrame() {
    m_picture.Forget();
    Show(m_characterImage, nullptr);
    m_charTapEvent->Clicked.RemoveAll();
    ActiveCurrentObject(true);
    SetIconBaseImage(Rarity::R1);
    SetFrameImage(Rarity::R1);
    ClearBattleType();
    ClearAttributeIcon();
    ClearRarity();
    SetCommonBoostIcon();
    if (m_base) m_base->SetColour(Grey);
    if (m_frame) m_frame->SetColour(Grey);
}

void CommonCharacterIconHandler::SetTapAction(Callback tapAction, bool isDefaultSe) {
    if (!tapAction) return m_charTapEvent->Clicked.RemoveAll();
    Listen(m_charTapEvent, isDefaultSe ? Core::SeType::Click : Core::SeType::None, std::move(tapAction));
}

void CommonCharacterIconHandler::SetAmount(int32_t amount) {
    if (m_amount) m_amount->SetText(Format("x{0}", amount));
}

void CommonCharacterIconHandler::SetHpGauge(float value, bool isShown) {
    if (!m_hpGauge) return; // only some tiles have one
    m_hpGauge->SetValue(value);
    m_hpGauge->Host().SetActive(isShown);
}

void CommonCharacterIconHandler::SetSkillGauge(float value, bool isShown) {
    m_skillGauge->SetValue(value);
    m_skillGauge->Host().SetActive(isShown);
}

void CommonCharacterIconHandler::SetCommonBoostIcon(const std::string& path) {
    Show(m_commonBoostMask, path.empty() ? nullptr : Builtin(path));
}

// Icons, stars and frame

void CommonCharacterIconHandler::SetRarity(Rarity rarity) {
    using CoreManager::Character::CharacterConstants;
    for (size_t index = 0; index < m_starImages.size(); ++index)
        m_starImages[index]->SetActive(
            rarity >= CharacterConstants::GetRarityByStartCount(static_cast<int32_t>(index) + 1));
}

void CommonCharacterIconHandler::SetIconBaseImage(Rarity rarity) {
    Show(m_base, Builtin(BackgroundPath(rarity)));
}

void CommonCharacterIconHandler::SetFrameImage(Rarity rarity) {
    const int32_t stars = Core::StarsOf(rarity);
    const std::string rarityName = "R" + std::to_string(stars); // the file names contain it: frame_rR4
    Show(m_frame, Builtin(Format(Paths::CharacterIconFrame_Path, rarityName)));
}

void CommonCharacterIconHandler::ClearAttributeIcon() {
    Show(m_attribute, nullptr);
}
void CommonCharacterIconHandler::ClearBattleType() {
    Show(m_battleType, nullptr);
}
void CommonCharacterIconHandler::ClearRarity() {
    for (const auto& star : m_starImages) star->SetActive(false);
}
void CommonCharacterIconHandler::ClearBaseImage() {
    Show(m_base, nullptr);
}
void CommonCharacterIconHandler::ClearFrameImage() {
    Show(m_frame, nullptr);
}
void CommonCharacterIconHandler::ActiveCurrentObject(bool isActive) {
    Host().SetActive(isActive);
}

// Masks

void CommonCharacterIconHandler::ShowOnly(const Mask& mask, bool isShown) {
    SetMaskClear(/*isIgnoreWithAnimationMask=*/false);
    Show(mask, isShown);
}

void CommonCharacterIconHandler::ShowBesideBoosts(const Mask& mask, bool isShown) {
    SetMaskClear(/*isIgnoreWithAnimationMask=*/true);
    Show(mask, isShown);
}

void CommonCharacterIconHandler::SetMaskClear(bool isIgnoreWithAnimationMask) {
    for (const Mask* mask : {&m_selectMask, &m_deckMemberMask, &m_deckMemberMaskY, &m_materialShortageMask,
                             &m_tapUnselectMask, &m_tapOgnizeMask, &m_chooseMask, &m_lockMask, &m_leaderMask,
                             &m_expeditionDeckMember, &m_defeatMemberMask})
        Show(*mask, false);
    if (isIgnoreWithAnimationMask) return; // the boost marks stay
    for (const Mask* mask : {&m_ptBoostMask, &m_questBoostMask, &m_battleFieldEffectMask}) Show(*mask, false);
}

void CommonCharacterIconHandler::SetMaskQuestDropBoost(bool isShown, int32_t boostType) {
    ShowBesideBoosts(m_questBoostMask, isShown);
    if (!m_questBoostMask) return;
    const auto fill = [image = m_questBoostMask->GetComponent<Engine::Image>()](const Picture& picture) {
        Show(image, picture);
    };
    if (boostType == 0) { // no boost
        m_questBoost.Forget();
        fill(nullptr);
        return;
    }
    m_questBoost.ShowFrom(Names::BundleName_QuestDropBoostIcon,
                          Format(Names::AssetName_QuestDropBoostIcon, boostType), {}, fill);
}

void CommonCharacterIconHandler::SetMaskMaterialShortage() {
    if (m_awakingGroupMasterModel)
        SetMaskMaterialShortage(
            CoreManager::Character::AwakeningMaterials::AreMissing(*m_awakingGroupMasterModel));
}

// Sizes

void CommonCharacterIconHandler::SetIconImageSize(bool isNativeSize, int32_t x, int32_t y, bool isResetScale,
                                                  bool isParentSize) {
    Engine::SceneObject& picture = m_characterImage->Host();
    if (isNativeSize) m_characterImage->SetNativeSize();
    picture.SetLocalPosition({static_cast<float>(x), static_cast<float>(y), 0});
    if (isResetScale) Host().SetLocalScale(1);
    if (isParentSize) picture.Parent()->SetSize(picture.Size());
}

void CommonCharacterIconHandler::SetParentAndIconSize(float left, float top, float right, float bottom,
                                                      float x, float y, float width, float height) {
    Engine::SceneObject& picture = m_characterImage->Host();
    picture.Parent()->SetOffsets({left, bottom}, {-right, -top});
    picture.SetLocalPosition({x, y, 0});
    picture.SetSize({width, height});
}

} // namespace Gui
