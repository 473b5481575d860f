#include "features/barrack/widgets/BarrackCharacterImageHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/detail/CharacterPreview.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/records/CharacterConstants.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/skill/records/ExSkillRows.h"
#include "framework/sound/SeType.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackCharacterImageHandler, Core::BaseBehaviour, FIELD("card", m_characterImage),
               FIELD("group", m_characterInfoCG), FIELD("attribute", m_attribute),
               FIELD("nickname", m_position), FIELD("name", m_characterName),
               FIELD("level", m_characterLevel), FIELD("stars", m_starImages),
               FIELD("exLevels", m_characterRanks), FIELD("previous", m_switchLeft),
               FIELD("next", m_switchRight), FIELD("button", m_cardButton),
               OPTIONAL_FIELD("zoom", m_cardPreview));

using CoreManager::Character::CharacterConstants;
using Engine::Format;

void BarrackCharacterImageHandler::OnCreated() {
    Listen(m_switchLeft, [this] { ChangeCard(-1); });
    Listen(m_switchRight, [this] { ChangeCard(1); });
    if (m_cardPreview)
        Listen(m_cardButton, Core::SeType::None,
               [this] { m_cardPreview->OpenCardPreview(*m_characterImage); });
}

void BarrackCharacterImageHandler::SetCharacterInfo(const UserCharacter& character,
                                                    const UnloadListAction& addUnloadList) {
    m_userCharacterModel = character;
    m_addUnloadList = addUnloadList ? addUnloadList : &BarrackContext::AddUnloadList;
    character->LoadCharacterResourceIndex(); // the choice may have been saved by a copy of this record
    const auto& master = *character->MainMaster;
    // With more awakenings than pictures, the last picture stays.
    m_currentCardIndex = std::min(character->GetCurrentResourceIndex(),
                                  static_cast<int32_t>(master.CharacterResources.size()) - 1);
    SetCharacterCardImage();
    if (m_cardPreview) m_cardPreview->Host().SetActive(false); // may be open since the last visit

    // A mark for each level of the EX skill, which limit breaks unlock.
    const int32_t exSkillLevel = character->ExSkillMainMaster ? character->ExSkillMainMaster->ExSkillLv : 0;
    for (size_t i = 0; i < m_characterRanks.size(); ++i)
        m_characterRanks[i]->SetActive(character->ExceedLimitCount > 0 &&
                                       static_cast<int32_t>(i) < exSkillLevel);

    m_attribute->SetSprite(Engine::Resources::Load<Engine::Picture>(
        Format(ImageResourcesPathConstants::CharacterAttributeIcon_N_Path, master.Attribute)));
    m_characterLevel->SetText(Format("Lv {0}", character->Level));
    for (size_t i = 0; i < m_starImages.size(); ++i) {
        const auto stars = static_cast<int32_t>(i) + 1;
        m_starImages[i]->SetActive(master.Rarity >= CharacterConstants::GetRarityByStartCount(stars));
    }
    m_position->SetText(master.Nickname);
    m_characterName->SetText(master.CharacterName);
    Host().SetActive(true);
}

// Several awakenings may share a picture, so this looks for the next one that differs.
int32_t BarrackCharacterImageHandler::GetNextCardIndex(int32_t by) const {
    const auto& pictures = m_userCharacterModel->MainMaster->CharacterResources;
    const int32_t last =
        std::min(m_userCharacterModel->AwakeningCount, static_cast<int32_t>(pictures.size()) - 1);
    const int32_t shown = m_userCharacterModel->GetCharacterCardImageId(m_currentCardIndex);
    for (int32_t index = m_currentCardIndex + by; index >= 0 && index <= last; index += by)
        if (m_userCharacterModel->GetCharacterCardImageId(index) != shown) return index;
    return m_currentCardIndex;
}

void BarrackCharacterImageHandler::ChangeCard(int32_t by) {
    m_currentCardIndex = GetNextCardIndex(by);
    m_userCharacterModel->SetCharacterCardImageId(m_currentCardIndex);
    SetCharacterCardImage();
}

void BarrackCharacterImageHandler::SetCharacterCardImage() {
    constexpr float FadeTime = 0.3f;
    m_switchLeft->Host().SetActive(GetNextCardIndex(-1) != m_currentCardIndex);
    m_switchRight->Host().SetActive(GetNextCardIndex(1) != m_currentCardIndex);
    const auto previousPicture = m_characterImage->Sprite();
    const std::string card = Format(AssetBundleNameConst::AssetName_CharacterCard,
                                    m_userCharacterModel->GetCharacterCardImageId(m_currentCardIndex));
    m_card.Show(card, m_addUnloadList, IntoImage(m_characterImage), [this, previousPicture, card] {
        const std::string previousCard = std::exchange(m_shownCard, card);
        if (!previousCard.empty() && previousCard != card)
            Core::IAssetBundles::Current().UnloadAsset(previousCard);
        // Only fades in if the picture has changed, and not just the level.
        if (m_characterImage->Sprite() == previousPicture) return m_characterInfoCG->SetAlpha(1);
        m_characterInfoCG->SetAlpha(0);
        m_characterInfoCG->FadeTo(1, FadeTime).SetEase(Engine::Ease::Linear);
    });
}

} // namespace Gui::Barrack
