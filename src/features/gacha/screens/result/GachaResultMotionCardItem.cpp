#include "features/gacha/screens/result/GachaResultMotionCardItem.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/gacha/screens/result/GachaResultContext.h"
#include "framework/sound/SoundManager.h"
#include "records/RarityExtention.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaResultMotionCardItem, Core::BaseBehaviour, FIELD("animator", m_animator),
               FIELD("back", m_cardBackImage), FIELD("front", m_cardFrontImage),
               FIELD("frontItem", m_cardFrontItemImage), FIELD("glow", m_flash),
               FIELD("stepUp", m_cardStepUp), FIELD("new", newImage), FIELD("limitBreak", limitBreakImage),
               FIELD("limitBreakCount", m_limitBreakCount), FIELD("button", m_button),
               OPERATION(OpenCardComplete), OPERATION(PlaySe));

using Core::Rarity;
using CoreManager::Gacha::GachaResultStatus;

namespace {

// The glow behind the card, by its stars.
Engine::Colour GlowOf(Rarity rarity) {
    constexpr Engine::Colour Colours[] = {{1, 1, 1, 0},
                                          {0.79f, 0.66f, 0.54f, 0.2f},
                                          {0.49f, 0.77f, 0.42f, 0.3f},
                                          {0.36f, 0.72f, 0.91f, 0.45f},
                                          {0.82f, 0.6f, 1, 0.9f},
                                          {1, 0.78f, 0.3f, 1},
                                          {1, 0.62f, 0.8f, 1}};
    return Colours[Core::RarityExtention::ToNumberConvert(rarity)];
}

} // namespace

void GachaResultMotionCardItem::Init(const Result& result, Rarity shownRarity,
                                     const DetailAction& detailAction) {
    m_result = result;
    m_fakeRarity = shownRarity;
    m_flash->SetEnabled(static_cast<bool>(result->UserCharacter));
    ShowBack(shownRarity);
    LoadFront();
    Listen(m_button, [detailAction, result] { detailAction(result); });
    SetEnableDisplayDetailButton(false); // until all cards are open
}

void GachaResultMotionCardItem::ShowBack(Rarity rarity) {
    const char* const coverPath = m_result->UserCharacter
                                      ? ImageResourcesPathConstants::GachaRarityCharacterCover_Path
                                      : ImageResourcesPathConstants::GachaRarityItemCover_Path;
    const int32_t stars = std::max(Core::RarityExtention::ToNumberConvert(rarity), 1); // there is no cover 0
    m_cardBackImage->SetSprite(Engine::Resources::Load<Engine::Picture>(Engine::Format(coverPath, stars)));
    m_flash->SetColour(GlowOf(rarity));
}

// If the picture can't be loaded, the card's front stays plain.
void GachaResultMotionCardItem::LoadFront() {
    const bool isCharacter = static_cast<bool>(m_result->UserCharacter);
    AssetBundleUtils::AssetNames names =
        AssetBundleUtils::NamesOf(static_cast<Core::ItemType>(m_result->ItemKind), m_result->ItemId);
    if (isCharacter) { // shows the card art from before the first awakening
        names.Asset = Engine::Format(AssetBundleNameConst::AssetName_CharacterCard,
                                     m_result->UserCharacter->MainMaster->CharacterResources[0]);
        names.Bundle = names.Asset;
    }
    // Only characters have bundles of their own to unload; the others' are shared.
    m_front.TryToShow(names.Bundle, names.Asset, isCharacter ? &GachaResultContext::AddUnloadList : nullptr,
                      IntoImage(isCharacter ? m_cardFrontImage : m_cardFrontItemImage),
                      [this] { m_isLoaded = true; });
}

void GachaResultMotionCardItem::Show() {
    m_animator->SetTrigger("trigger_card_show");
}

void GachaResultMotionCardItem::ShowStepUp() {
    m_cardStepUp->SetActive(true);
    m_animator->SetTrigger("trigger_card_step_up");
}

void GachaResultMotionCardItem::ShowTruth() {
    m_cardStepUp->SetActive(false);
    ShowBack(m_result->Rarity());
    m_animator->SetTrigger("trigger_card_truth");
}

void GachaResultMotionCardItem::Open() {
    m_animator->SetTrigger("trigger_card_rot");
}

void GachaResultMotionCardItem::OpenAtOnce() {
    m_cardStepUp->SetActive(false);
    ShowBack(m_result->Rarity());
    m_animator->Play("Opened");
    m_openedCard = true;
    AddEffect(/*isAtOnce=*/true);
}

void GachaResultMotionCardItem::StopAnimating() {
    m_animator->SetEnabled(false);
}

void GachaResultMotionCardItem::OpenCardComplete() {
    m_openedCard = true;
}

void GachaResultMotionCardItem::PlaySe(Core::SeType type) {
    Core::Sound::SoundManager::Instance()->PlaySe(type);
}

void GachaResultMotionCardItem::AddEffect(bool isAtOnce) {
    constexpr float StartScale = 2, Duration = 0.2f;
    Engine::Ref<Engine::SceneObject> badge;
    if (m_result->Status == GachaResultStatus::NEW) badge = newImage;
    if (m_result->Status == GachaResultStatus::EXCEED_LIMIT) badge = limitBreakImage;
    if (!badge) return;
    m_limitBreakCount->SetText(Engine::Format("+{0}", m_result->ExceedLimitCount));
    badge->SetActive(true);
    if (isAtOnce) return;
    badge->SetLocalScale(StartScale);
    Engine::Tweens::Scale(*badge, 1, Duration);
}

void GachaResultMotionCardItem::SetEnableDisplayDetailButton(bool isEnabled) {
    m_button->SetInteractable(isEnabled);
}

} // namespace Gui::Gacha
