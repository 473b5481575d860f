#include "features/profile/screens/LoadInformationCharacterInfoView.h"

#include "bundles/ImageResourcesPathConstants.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/RankThumbnailHandler.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "player/LevelProgress.h"
#include "scenes/UnloadAssetUtils.h"
#include "ui/buttons/ButtonExtentions.h"

namespace Gui {

COMPONENT_TYPE(LoadInformationCharacterInfoView, Core::BaseBehaviour, FIELD("data", m_dataPanelCG),
               FIELD("figure", m_miniCharacter), FIELD("name", m_characterPositionAndName),
               FIELD("level", m_charaLevel), FIELD("next", m_levelExp), FIELD("gauge", m_levelExpGauge),
               FIELD("total", m_total), FIELD("hp", m_hp), FIELD("attack", m_attack),
               FIELD("defense", m_defense), FIELD("attribute", m_attribute),
               FIELD("battleType", m_battleActionType), FIELD("rank", m_rankThumbnailHandler),
               FIELD("button", m_button), FIELD("buttonText", m_buttonLabel),
               FIELD("buttonMotion", m_buttonAnim));

void LoadInformationCharacterInfoView::SetCharacterInfo(
    const CoreManager::Character::UserCharacterModel& character, bool isNowLeader) {
    using Paths = ImageResourcesPathConstants;
    const CoreManager::Character::CharacterMainMasterModel& master = *character.MainMaster;
    UnloadAssetUtils::IncAssetReleaseCounter(); // due whenever the figure is replaced
    m_miniCharacter->Show(master.CharacterAssetname, LoadInformationContext::AddUnloadList);

    m_characterPositionAndName->SetText(master.Nickname + master.CharacterName);
    m_charaLevel->SetText(Engine::Format("{0}/{1}", character.Level, character.MaxLevel()));
    const auto progress = CoreManager::User::LevelProgress::Of(character);
    m_levelExp->SetText(std::to_string(progress.Missing));
    m_levelExpGauge->SetFill(progress.Fraction);
    m_total->SetText(std::to_string(character.Total()));
    m_hp->SetText(std::to_string(character.TotalHp()));
    m_attack->SetText(std::to_string(character.TotalAttack()));
    m_defense->SetText(std::to_string(character.TotalDefense()));

    m_rankThumbnailHandler->Host().SetActive(master.Rarity > Core::Rarity::R1);
    m_rankThumbnailHandler->SetRank(character.AwakeningCount, character.MaxAwakeningCount());
    m_attribute->SetSprite(Engine::Resources::Load<Engine::Picture>(
        Engine::Format(Paths::CharacterAttributeIcon_N_Path, master.Attribute)));
    m_battleActionType->SetSprite(Engine::Resources::Load<Engine::Picture>(
        Engine::Format(Paths::CharacterBattleTypeIcon_N_Path, master.BattleUnitType)));
    SetButton(isNowLeader);
    FadeInAgain(*m_dataPanelCG);
}

void LoadInformationCharacterInfoView::SetButton(bool isNowLeader) {
    ButtonExtentions::SetInteractable(*m_button, *m_buttonLabel, !isNowLeader);
    m_buttonAnim->SetEnabled(!isNowLeader);
    m_button->Host().SetLocalScale(1); // its animation may have stopped half-way
}

} // namespace Gui
