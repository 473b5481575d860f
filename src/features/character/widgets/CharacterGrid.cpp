#include "features/character/widgets/CharacterGrid.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/CharaSortType.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CharaFilterSortController.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "texts/CharacterMessages.h"
#include "ui/lists/EndlessList.h"

namespace Gui {

COMPONENT_TYPE(CharacterGrid, Engine::Component, FIELD("list", m_list),
               OPTIONAL_FIELD("filterSort", m_filterSort), FIELD("empty", m_empty),
               OPTIONAL_FIELD("amount", m_amount));

using CoreManager::Character::CharaSortType;

namespace {

// Returns the value that the list is sorted by, and the level if that isn't a number.
std::string NumberOn(const CoreManager::Character::UserCharacterModel& character, CharaSortType sortedBy) {
    switch (sortedBy) {
    case CharaSortType::HP:
        return std::to_string(character.TotalHpValue());
    case CharaSortType::Attack:
        return std::to_string(character.TotalAttackValue());
    case CharaSortType::Deffence:
        return std::to_string(character.TotalDefenseValue());
    case CharaSortType::Total:
        return std::to_string(character.Total());
    case CharaSortType::Quality:
        return std::to_string(character.GetMasteredProficiencies().size());
    case CharaSortType::Loyalty:
        return std::to_string(character.Loyalty);
    case CharaSortType::Limit:
        return Engine::Format("+{0}", character.ExceedLimitCount);
    default:
        return Engine::Format("Lv{0}", character.Level);
    }
}

} // namespace

void CharacterGrid::Initialize(CharacterGridActions actions, Engine::Ref<Engine::SceneObject> panel) {
    using CoreManager::Character::CharaSortTypeExtention;
    m_actions = std::move(actions);
    if (!m_filterSort) return;
    m_filterSort->Initiallize(
        [this] {
            List();
            if (m_actions.Changed) m_actions.Changed();
        },
        CharaSortTypeExtention::ToStringArray(), CharaSortTypeExtention::GetDefaultIndex(), panel);
}

void CharacterGrid::Show() {
    ShowPanel();
    List();
}

void CharacterGrid::ShowPanel() {
    if (m_filterSort) m_filterSort->OpenParent();
}

void CharacterGrid::List() {
    const auto& player = CoreManager::User::Player();
    const auto& characters = *Core::Library<CoreManager::Character::CharacterManager>();
    m_characters = player.UserCharacters;
    if (m_filterSort)
        m_characters = characters.GetSortCharacterListCommon(
            characters.GetFilteredCharacterList(m_characters, m_filterSort->GetFilterTypeModel()),
            player.UserProficiencies, m_filterSort->GetSortTypeModel());
    if (m_actions.Restrict) m_characters = m_actions.Restrict(m_characters);
    m_empty->SetActive(m_characters.empty());
    if (m_amount)
        m_amount->SetText(Engine::Format(MessageConstants::CharacterAmount, m_characters.size(),
                                         player.UserInfo->CharacterMaxCount));
    m_list->GoTo(0);
    m_list->ShowTiles<CommonCharacterIconHandler>(
        m_characters.size(), [this](auto& tile, size_t index) { ShowTile(tile, m_characters[index]); });
}

void CharacterGrid::ShowTile(CommonCharacterIconHandler& tile,
                             const CharacterGridActions::UserCharacter& character) {
    tile.SetCharacterInfo(character->MainMaster, m_actions.AddUnloadList, [this, character] {
        ShowPanel();
        m_actions.Tapped(character);
    });
    const auto sortedBy = m_filterSort
                              ? static_cast<CharaSortType>(m_filterSort->GetSortTypeModel().SortIndex)
                              : CharaSortType::Level;
    tile.Host().Find("Level")->GetComponent<Engine::Label>()->SetText(NumberOn(*character, sortedBy));
    m_actions.Mark(character, tile);
}

void CharacterGrid::Refresh() {
    m_list->Refill();
}

} // namespace Gui
