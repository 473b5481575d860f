#pragma once

#include "framework/BaseBehaviour.h"
#include "records/Rarity.h"
#include "ui/AssetSlot.h"

#include <string>
#include <vector>

namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
class Picture;
class Slider;
} // namespace Engine
namespace CoreManager::Character {
struct CharacterAwakeningGroupMasterModel;
struct CharacterMainMasterModel;
} // namespace CoreManager::Character
namespace CoreManager::Equipment {
struct EquipmentMainMasterModel;
}
namespace CoreManager::Item {
struct ItemMainMasterModel;
}

namespace Gui {

// The square tile that shows a character, a piece of equipment or an item wherever the game lists them. The
// part CharacterIcon has all marks; CharacterIconAmount adds the amount, CharacterIconGauges the gauges for
// HP and skill.
//
// Lists reuse their tiles while scrolling. Each Set…Info call replaces the picture, the icons and the stars,
// and hides the masks; amount, gauges, boost icon and tap action stay until they are set again.
class CommonCharacterIconHandler : public Core::BaseBehaviour {
    COMPONENT(CommonCharacterIconHandler)
public:
    using UnloadListAction = AssetSlotBase::UnloadListAction;
    using Character = Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel>;
    using AwakeningGroup = Engine::Ptr<const CoreManager::Character::CharacterAwakeningGroupMasterModel>;

    // The unload list, the tap action and the callback, which runs once the picture is shown, are optional.
    // Without a new tap action, the previous one stays.
    void SetCharacterInfo(const Character& character, const UnloadListAction& addUnloadList = {},
                          Callback tapAction = {}, bool shotageMask = false, Callback callback = {});
    // Also marks the character if the player lacks materials for its next awakening.
    void SetCharacterInfoAwaking(const Character& character, const AwakeningGroup& group,
                                 const UnloadListAction& addUnloadList = {}, Callback tapAction = {});
    void SetEquipmentInfo(const CoreManager::Equipment::EquipmentMainMasterModel& equipment,
                          const UnloadListAction& addUnloadList = {}, Callback tapAction = {},
                          Callback callback = {});
    void SetItemInfo(const CoreManager::Item::ItemMainMasterModel& item,
                     const UnloadListAction& addUnloadList = {}, Callback tapAction = {},
                     Callback callback = {});
    void SetBlankFrame(); // an empty slot; ignores taps

    Character CharacterMainMaster; // the last character shown

    void SetTapAction(Callback tapAction, bool isDefaultSe = true); // isDefaultSe: with the click sound
    void SetAmount(int32_t amount);
    void SetRarity(Core::Rarity rarity); // the stars; items and equipment show none by default
    void SetHpGauge(float value, bool isShown);
    void SetSkillGauge(float value, bool isShown);
    void SetCommonBoostIcon(const std::string& path = {}); // path of a built-in picture

    // The character's state on the screen. Each call hides the other states and the boost marks.
    void SetMaskSelected(bool isShown) { ShowOnly(m_selectMask, isShown); }
    void SetMaskTapUnselect(bool isShown) { ShowOnly(m_tapUnselectMask, isShown); }
    void SetMaskTapOgnize(bool isShown) { ShowOnly(m_tapOgnizeMask, isShown); }
    void SetMaskDeckMember(bool isShown) { ShowOnly(m_deckMemberMask, isShown); }
    void SetMaskDeckMemberYellow(bool isShown) { ShowOnly(m_deckMemberMaskY, isShown); }
    void SetMaskChoose(bool isShown) { ShowOnly(m_chooseMask, isShown); }
    void SetMaskLock(bool isShown) { ShowOnly(m_lockMask, isShown); }
    void SetMaskLeader(bool isShown) { ShowOnly(m_leaderMask, isShown); }
    void SetMaskMaterialShortage(bool isShown) { ShowOnly(m_materialShortageMask, isShown); }
    void SetMaskMaterialShortage(); // depends on what the player owns; see SetCharacterInfoAwaking

    // States that keep the boost marks.
    void SetMaskExpedition(bool isShown) { ShowBesideBoosts(m_expeditionDeckMember, isShown); }
    void SetMaskDefeatMember(bool isShown) { ShowBesideBoosts(m_defeatMemberMask, isShown); }

    // Boost marks: reasons to pick the character. Several can be shown at once.
    void SetMaskPtBoost(bool isShown) { ShowBesideBoosts(m_ptBoostMask, isShown); }
    void SetMaskBattleFieldEffect(bool isShown) { ShowBesideBoosts(m_battleFieldEffectMask, isShown); }
    void SetMaskQuestDropBoost(bool isShown, int32_t boostType);

    void SetMaskClear(bool isIgnoreWithAnimationMask); // true keeps the boost marks

    void ClearAttributeIcon();
    void ClearBattleType();
    void ClearRarity(); // the stars
    void ClearBaseImage();
    void ClearFrameImage();
    void ActiveCurrentObject(bool isActive);

    void SetIconImageSize(bool isNativeSize, int32_t x, int32_t y, bool isResetScale, bool isParentSize);
    void SetParentAndIconSize(float left, float top, float right, float bottom, float x, float y, float width,
                              float height);

private:
    using Mask = Engine::Ref<Engine::SceneObject>;

    void ShowOnly(const Mask& mask, bool isShown);         // hides all other marks
    void ShowBesideBoosts(const Mask& mask, bool isShown); // hides the states, but no boost marks
    void ShowEquipmentOrItem(const std::string& bundle, const std::string& asset,
                             const UnloadListAction& addUnloadList, Callback tapAction, Callback callback);
    void LoadPicture(const std::string& bundle, const std::string& asset,
                     const UnloadListAction& addUnloadList, Callback callback);
    void SetIconBaseImage(Core::Rarity rarity);
    void SetFrameImage(Core::Rarity rarity);

    Engine::Ref<Engine::Button> m_charTapEvent;
    Engine::Ref<Engine::Image> m_characterImage;
    Engine::Ref<Engine::OpacityGroup> m_characterInfoCG; // contains the picture
    Engine::Ref<Engine::Image> m_base, m_frame, m_attribute, m_battleType;
    std::vector<Engine::Ref<Engine::SceneObject>> m_starImages;

    Mask m_selectMask, m_deckMemberMask, m_deckMemberMaskY, m_materialShortageMask, m_tapUnselectMask,
        m_tapOgnizeMask, m_chooseMask, m_lockMask, m_leaderMask, m_expeditionDeckMember, m_defeatMemberMask;
    Mask m_ptBoostMask, m_questBoostMask, m_battleFieldEffectMask;

    Engine::Ref<Engine::Slider> m_hpGauge, m_skillGauge;
    Engine::Ref<Engine::Image> m_commonBoostMask;
    Engine::Ref<Engine::Label> m_amount;

    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
    AssetSlot<Engine::Picture> m_questBoost{*this};
    AwakeningGroup m_awakingGroupMasterModel;
};

} // namespace Gui
