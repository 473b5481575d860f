#include "features/character/widgets/BaseCharacterInfoView.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/Log.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/RankThumbnailHandler.h"
#include "features/character/widgets/StandingCharacter.h"
#include "framework/ComponentUtils.h"
#include "framework/LibraryManager.h"
#include "network/errors/ErrorManager.h"
#include "player/LevelProgress.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/UnloadAssetUtils.h"

namespace Gui {

COMPONENT_TYPE(BaseCharacterInfoView, Core::BaseBehaviour, FIELD("data", m_dataPanelCG),
               OPTIONAL_FIELD("place", m_miniCharaParent), OPTIONAL_FIELD("figure", m_miniCharacter),
               OPTIONAL_FIELD("nickname", m_charaPosition), OPTIONAL_FIELD("name", m_charaName),
               OPTIONAL_FIELD("fullName", m_characterPositionAndName), OPTIONAL_FIELD("levels", m_charaLevel),
               OPTIONAL_FIELD("level", m_level), OPTIONAL_FIELD("missingExp", m_levelExp),
               OPTIONAL_FIELD("exp", m_levelExpGauge), OPTIONAL_FIELD("total", m_total),
               OPTIONAL_FIELD("hp", m_hp), OPTIONAL_FIELD("attack", m_attack),
               OPTIONAL_FIELD("defence", m_defense), OPTIONAL_FIELD("limitBreaks", m_limitUp),
               OPTIONAL_FIELD("awakenings", m_rankThumbnailHandler), OPTIONAL_FIELD("attribute", m_attribute),
               OPTIONAL_FIELD("battleType", m_battleActionType),
               OPTIONAL_FIELD("nobody", m_notSelectMessage));
COMPONENT_TYPE(BarrackCharacterInfoView, BaseCharacterInfoView, OPTIONAL_FIELD("lock", m_charaLockButton),
               OPTIONAL_FIELD("locked", m_charaLockIcon), OPTIONAL_FIELD("unlocked", m_charaUnlockIcon));

using Core::ComponentUtils;
using Core::Network::ErrorManager;
using Engine::Format;

namespace {

constexpr int32_t Nobody = 0; // in place of a character's asset name

void Write(const Engine::Ref<Engine::Label>& label, const std::string& text) {
    if (label) label->SetText(text);
}
void Write(const Engine::Ref<Engine::Label>& label, int32_t number) {
    Write(label, std::to_string(number));
}
void ShowIcon(const Engine::Ref<Engine::Image>& image, const char* pathFormat, int32_t number) {
    if (image) image->SetSprite(Engine::Resources::Load<Engine::Picture>(Format(pathFormat, number)));
}

} // namespace

void BaseCharacterInfoView::SetCharacterInfo(const UserCharacter& characterModel,
                                             const UnloadListAction& addUnloadList) {
    m_characterData = characterModel;
    const CoreManager::Character::UserCharacterModel& character = *characterModel;
    const CoreManager::Character::CharacterMainMasterModel& row = *character.MainMaster;
    ComponentUtils::SafeSetActive(m_notSelectMessage, false);
    ComponentUtils::SafeSetActive(m_miniCharaParent, true);
    if (m_miniCharacter)
        m_miniCharacter->Show(row.CharacterAssetname, addUnloadList,
                              [this, figure = row.CharacterAssetname] { UnloadPreviousFigure(figure); });

    Write(m_charaPosition, row.Nickname);
    Write(m_charaName, row.CharacterName);
    Write(m_characterPositionAndName, row.Nickname + row.CharacterName);
    Write(m_charaLevel, Format("{0}/{1}", character.Level, character.MaxLevel()));
    Write(m_level, Format("Lv{0}", character.Level));
    const auto progress = CoreManager::User::LevelProgress::Of(character);
    Write(m_levelExp, progress.Missing);
    if (m_levelExpGauge) m_levelExpGauge->SetFill(progress.Fraction);
    Write(m_total, character.Total());
    Write(m_hp, character.TotalHp());
    Write(m_attack, character.TotalAttack());
    Write(m_defense, character.TotalDefense());
    Write(m_limitUp, Format("+{0}", character.ExceedLimitCount));
    if (m_rankThumbnailHandler) {
        m_rankThumbnailHandler->Host().SetActive(row.Rarity > Core::Rarity::R1);
        m_rankThumbnailHandler->SetRank(character.AwakeningCount, character.MaxAwakeningCount());
    }
    ShowIcon(m_attribute, ImageResourcesPathConstants::CharacterAttributeIcon_N_Path, row.Attribute);
    ShowIcon(m_battleActionType, ImageResourcesPathConstants::CharacterBattleTypeIcon_N_Path,
             row.BattleUnitType);

    m_dataPanelCG->Host().SetActive(true);
    FadeInAgain(*m_dataPanelCG);
}

// The player may look at many characters before the screen closes and unloads its assets.
void BaseCharacterInfoView::UnloadPreviousFigure(int32_t shown) {
    const int32_t previous = std::exchange(m_shownFigure, shown);
    if (previous == 0 || previous == shown) return;
    Core::IAssetBundles::Current().UnloadAsset(
        Format(AssetBundleNameConst::AssetName_CharacterSkeleton, previous));
    UnloadAssetUtils::IncAssetReleaseCounter();
}

void BaseCharacterInfoView::SetNoInformation() {
    m_characterData = nullptr;
    m_dataPanelCG->Host().SetActive(false);
    ComponentUtils::SafeSetActive(m_miniCharaParent, false);
    ComponentUtils::SafeSetActive(m_notSelectMessage, true);
    if (m_miniCharacter) m_miniCharacter->Show(Nobody, {});
}

void BaseCharacterInfoView::AppearChara() {
    if (!m_miniCharaParent) return;
    m_miniCharaParent->SetActive(true);
    m_miniCharaParent->SetLocalScale(0);
    Engine::Tweens::Scale(*m_miniCharaParent, 1, 0.3f).SetEase(Engine::Ease::OutBounce);
}

void BarrackCharacterInfoView::OnCreated() {
    if (m_charaLockButton) Listen(m_charaLockButton, [this] { OnClickLockCharacter(); });
}

void BarrackCharacterInfoView::SetCharacterInfo(const UserCharacter& characterModel,
                                                const UnloadListAction& addUnloadList) {
    BaseCharacterInfoView::SetCharacterInfo(characterModel, addUnloadList);
    SetLockStatus();
}

void BarrackCharacterInfoView::SetLockStatus() {
    if (!m_charaLockButton) return;
    m_charaLockIcon->SetActive(m_characterData->IsProtect != 0);
    m_charaUnlockIcon->SetActive(m_characterData->IsProtect == 0);
}

void BarrackCharacterInfoView::OnClickLockCharacter() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    characters->ChangeProtect(m_characterData->ObjectCd, [self = Engine::Ref(this), characters] {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (!self || !self->m_characterData) return;
        // The reply has updated the player's own record, but this may be a copy.
        self->m_characterData = characters->GetUserCharacter(self->m_characterData->ObjectCd);
        if (!self->m_characterData) { // no longer one of the player's characters
            Engine::Log::Error("<color=red>Update user character lock status faild!");
            return ErrorManager::Instance()->OpenSystemErrorPopup(ErrorManager::NoCode);
        }
        self->SetLockStatus();
        if (self->LockChanged) self->LockChanged();
    });
}

} // namespace Gui
