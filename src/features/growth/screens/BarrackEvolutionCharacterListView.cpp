#include "features/growth/screens/BarrackEvolutionCharacterListView.h"

#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/AwakeningMaterials.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "texts/CharacterMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEvolutionCharacterListView, CharacterChoicePage, FIELD("select", m_selectButton));

using CoreManager::Character::AwakeningMaterials;

void BarrackEvolutionCharacterListView::OnCreated() {
    Initialize({.Mark =
                    [this](const UserCharacter& character, CommonCharacterIconHandler& icon) {
                        if (IsSelectedCharacter(character))
                            icon.SetMaskSelected(true);
                        else
                            icon.SetMaskMaterialShortage(
                                AwakeningMaterials::AreMissing(*character->AwakeningGroupMaster));
                    },
                .Restrict =
                    [](CharacterGridActions::CharacterList characters) {
                        // Only those with another awakening ahead of them
                        std::erase_if(characters,
                                      [](const auto& character) { return !character->AwakeningGroupMaster; });
                        return characters;
                    }});
    AddChoiceButton(m_selectButton, [this](const UserCharacter& character) { m_chosen(character); });
}

void BarrackEvolutionCharacterListView::OnStart() {
    TipsUtils::ShowFirstTips(Core::EasySaveKeyConst::ES_First_CharaEvol);
}

void BarrackEvolutionCharacterListView::OpenEvolutionCharacterListView(const UserCharacter& selected,
                                                                       Chosen chosen, Callback back) {
    m_chosen = std::move(chosen);
    m_back = std::move(back);
    BarrackContext::SetHeaderInfo(MessageConstants::CharacterHeader_Evolution,
                                  [this] { SlideOut([this] { m_back(); }); });
    ShowCharacters(selected);
}

} // namespace Gui::Barrack
