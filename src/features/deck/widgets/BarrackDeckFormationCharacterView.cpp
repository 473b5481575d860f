#include "features/deck/widgets/BarrackDeckFormationCharacterView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"

namespace Gui {

COMPONENT_TYPE(BarrackDeckFormationCharacterView, Core::BaseBehaviour, FIELD("icon", m_charaIcon),
               FIELD("level", m_charaLevel), FIELD("power", m_charaTotalFightPower),
               FIELD("values", m_values));

void BarrackDeckFormationCharacterView::SetStageDeckMemberData(const UserCharacter& character,
                                                               const UnloadListAction& addUnloadList) {
    if (!character || !character->MainMaster) return SetBlankMemberData();
    m_charaIcon->SetCharacterInfo(character->MainMaster, addUnloadList, [this, character] {
        if (m_openDetailCallback) m_openDetailCallback(character);
    });
    for (const auto& value : m_values) value->SetActive(true);
    m_charaLevel->SetText(std::to_string(character->Level));
    m_charaTotalFightPower->SetText(std::to_string(character->Total()));
}

void BarrackDeckFormationCharacterView::SetBlankMemberData() {
    m_charaIcon->SetBlankFrame();
    m_charaIcon->SetMaskClear(false); // the previous member may have had a boost mark
    for (const auto& value : m_values) value->SetActive(false);
    m_charaLevel->SetText("0");
    m_charaTotalFightPower->SetText("0");
}

} // namespace Gui
