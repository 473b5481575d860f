#include "features/town/widgets/windows/SuggestCharacterWindowView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/town/records/FacilityRows.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "player/UserManager.h"
#include "scenes/Screens.h"
#include "texts/CommonMessages.h"

namespace Gui::Town {

COMPONENT_TYPE(SuggestCharacterHandler, Core::BaseBehaviour, FIELD("icon", m_characterIcon),
               FIELD("info", m_characterInfoCG), FIELD("name", m_characterName),
               FIELD("level", m_characterLevel), FIELD("loyalty", m_characterLoyelty));
COMPONENT_TYPE(SuggestCharacterWindowView, TownWindow, FIELD("title", m_facilityName),
               FIELD("list", m_charaList), FIELD("row", m_suggestCharacterHandlerRC),
               FIELD("right", m_rightButton));

void SuggestCharacterHandler::SetCharacterData(const CoreManager::Character::UserCharacterModel& character) {
    Host().SetActive(true);
    m_characterInfoCG->SetAlpha(0);
    m_icon.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterItemIcon,
                               character.MainMaster->CharacterAssetname),
                Screens::UnloadListOf(*this), IntoImage(m_characterIcon),
                [this] { m_characterInfoCG->FadeTo(1, 0.3f).SetEase(Engine::Ease::Linear); });
    m_characterName->SetText(character.MainMaster->CharacterName);
    m_characterLevel->SetText(Engine::Format(MessageConstants::Level_Label, character.Level));
    m_characterLoyelty->SetText(Engine::Format("{0}/{1}", character.Loyalty, character.MaxLoyalty()));
}

SuggestCharacterWindowView::Characters
SuggestCharacterWindowView::GetSuggestCharacterToFacility(int32_t facilityId) {
    Characters characters = CoreManager::User::Player().UserCharacters;
    std::erase_if(characters, [facilityId](const auto& character) {
        return !character->MainMaster || character->MainMaster->ProposalFacilityId != facilityId;
    });
    return characters;
}

void SuggestCharacterWindowView::OnCreated() {
    TownWindow::OnCreated();
    const auto openFacility = [this] {
        const auto windows = Host().GetComponentInParents<TownWindows>();
        windows->GetFacilityInfoWindow(*m_userFacilityModel)
            ->OpenFacilityInfoWindow(m_userFacilityModel, /*isFriendTown=*/false, /*isSuggestChara=*/true,
                                     m_callback);
    };
    Listen(m_rightButton, [this, openFacility] { Leave(openFacility); });
}

void SuggestCharacterWindowView::OpenSuggestCharacterWindow(const Facility& facility, Callback callback) {
    m_userFacilityModel = facility;
    Open(std::move(callback));
    m_facilityName->SetText(facility->MainMaster->Name);

    const Characters characters = GetSuggestCharacterToFacility(facility->FacilityId);
    Engine::SceneObject& rows = m_charaList->Content();
    auto handlers = rows.GetComponentsBelow<SuggestCharacterHandler>(/*withHidden=*/true);
    while (handlers.size() < characters.size())
        handlers.push_back(
            m_suggestCharacterHandlerRC->Host().Copy(rows).GetComponent<SuggestCharacterHandler>());
    for (size_t index = 0; index < handlers.size(); ++index) {
        if (index < characters.size())
            handlers[index]->SetCharacterData(*characters[index]);
        else
            handlers[index]->Host().SetActive(false);
    }
    m_charaList->SetVerticalPosition(1); // the top
}

} // namespace Gui::Town
