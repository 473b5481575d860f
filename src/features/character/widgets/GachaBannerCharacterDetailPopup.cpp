#include "features/character/widgets/GachaBannerCharacterDetailPopup.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/skill/SkillManager.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "records/CharacterPotentialExtention.h"
#include "records/Rarity.h"
#include "ui/HyphenationJpnUtils.h"

namespace Gui {

COMPONENT_TYPE(GachaBannerCharacterDetailPopup, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("previous", m_prevButton), FIELD("next", m_nextButton), FIELD("close", m_closeButton),
               FIELD("stars", m_rarityTransforms), FIELD("card", m_characterImage),
               FIELD("battleType", potensialText), FIELD("nickname", m_titleText), FIELD("name", m_nameText),
               FIELD("hp", m_hpText), FIELD("attack", m_atkText), FIELD("defence", m_defText),
               FIELD("skill", m_skillNameText), FIELD("skillText", m_skillDescriptionText));

using Core::SeType;
using Engine::Format;

namespace {

constexpr size_t AwakenedCardIndex = 3; // index in CharacterResources: the card after three awakenings

} // namespace

void GachaBannerCharacterDetailPopup::OnCreated() {
    Listen(m_nextButton, SeType::Swipe, [this] { TurnPage(1); });
    // The pages wrap around, so this many steps forward lead one page back.
    Listen(m_prevButton, SeType::Swipe, [this] { TurnPage(m_characterIds.size() - 1); });
    Listen(m_closeButton, SeType::Cancel, [this] { Close(); });
}

void GachaBannerCharacterDetailPopup::Open(std::vector<int32_t> characterIds,
                                           const UnloadListAction& addUnloadList, bool isAwakened) {
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    std::erase_if(characterIds, [&](int32_t id) { return !characters->GetCharacterMasterModel(id); });
    if (characterIds.empty()) return; // unknown characters
    m_characterIds = std::move(characterIds);
    m_addUnloadList = addUnloadList;
    m_isAwakened = isAwakened;
    m_index = 0;
    m_nextButton->Host().SetActive(m_characterIds.size() > 1);
    m_prevButton->Host().SetActive(m_characterIds.size() > 1);
    Refresh();
    Host().SetActive(true);
    OpenPopupWindow(*m_window);
}

void GachaBannerCharacterDetailPopup::TurnPage(size_t by) {
    m_index = (m_index + by) % m_characterIds.size();
    Refresh();
}

void GachaBannerCharacterDetailPopup::Refresh() {
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    const auto row = characters->GetCharacterMasterModel(GetNowIndexCharaId());
    const auto stars = static_cast<size_t>(Core::StarsOf(row->Rarity));
    for (size_t star = 0; star < m_rarityTransforms.size(); ++star)
        m_rarityTransforms[star]->SetActive(star < stars);
    m_titleText->SetText(row->Nickname);
    m_nameText->SetText(row->CharacterName);

    const int32_t levelUps = characters->GetCharacterMaxLevel(*row) - 1;
    m_hpText->SetText(std::to_string(row->MinHp + row->AddHp * levelUps));
    m_atkText->SetText(std::to_string(row->MinAtk + row->AddAtk * levelUps));
    m_defText->SetText(std::to_string(row->MinDef + row->AddDef * levelUps));
    std::string battleType;
    if (row->BattleUnitType != 0)
        battleType = Core::CharacterPotentialExtention::ToStringFromEnum(
            static_cast<Core::CharacterPotential>(row->BattleUnitType));
    potensialText->SetText(battleType);

    const auto skills = Core::Library<CoreManager::Skill::SkillManager>();
    m_skillNameText->SetText(skills->GetCharacterSkillName(row->SkillId));
    // Put each ability on its own line; breaks anywhere else would split words.
    std::string description = skills->GetCharacterSkillDescription(row->SkillId);
    constexpr std::string_view comma = "、";
    for (size_t end = description.find(comma); end != description.npos; end = description.find(comma, end)) {
        end += comma.size();
        description.insert(end, "\n");
    }
    m_skillDescriptionText->SetText(HyphenationJpnUtils::GetText(description, *m_skillDescriptionText));

    const int32_t awakenedCard = m_isAwakened ? row->CharacterResources[AwakenedCardIndex] : 0;
    const int32_t card = awakenedCard > 0 ? awakenedCard : row->CharacterResources[0];
    m_card.Show(Format(AssetBundleNameConst::AssetName_CharacterCard, card), m_addUnloadList,
                IntoImage(m_characterImage));
}

void GachaBannerCharacterDetailPopup::Close() {
    ClosePopupWindow(*m_window, [this] { Host().SetActive(false); });
}

} // namespace Gui
